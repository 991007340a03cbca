import { useState, type ReactNode } from 'react'
import { Pressable, useWindowDimensions, View } from 'react-native'
import { peekTileWidth, rowOverflows, rowTiles, type PeekItem } from '@/lib/topics/peek-row'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle, TitleTextLink } from '@/ui/SectionTitle'
import { PeekSheet, type PeekList } from './PeekSheet'
import { PersonMark } from './PersonMark'

/** Between a section and the edges of the screen; the row reaches over it. */
const INSET = 16
const GAP = 10
const SMALLEST_TILE = 118
const SMALLEST_ROUND_TILE = 86
const ROUND_SIZE = 64

/** Things that belong to a word, in a row whose last tile is cut where more follow. A sheet has them all. */
export function PeekRow(list: PeekList) {
  const styles = useStyles()
  const { title, items, round = false, onNavigate } = list
  const { width } = useWindowDimensions()
  const [row, setRow] = useState(width)
  const [open, setOpen] = useState(false)
  if (items.length === 0) return null

  const tile = peekTileWidth(row, INSET, round ? SMALLEST_ROUND_TILE : SMALLEST_TILE, GAP)
  const { shown, more } = rowTiles(items)
  const hidden = more > 0 || rowOverflows(shown.length, row, INSET, tile, GAP)
  const all = () => setOpen(true)
  return (
    <>
      <SectionTitle
        title={title}
        right={hidden && <TitleTextLink text={`All ${items.length}`} onPress={all} />}
      />
      <View style={styles.row} onLayout={(event) => setRow(event.nativeEvent.layout.width)}>
        <FadingScrollView fadeWidth={64} fadeAlpha="e6" contentContainerStyle={styles.tiles}>
          {shown.map((item) => (
            <Tile
              key={item.word.id}
              label={`${item.word.simplified}, ${item.word.pinyin}`}
              width={tile}
              round={round}
              onPress={() => onNavigate(item.word)}
            >
              {round && <PersonMark name={item.word.simplified} size={ROUND_SIZE} />}
              <TileTexts item={item} round={round} />
            </Tile>
          ))}
          {more > 0 && (
            <Tile label={`${more} more`} width={tile} round={round} onPress={all}>
              {round && <PersonMark name={`+${more}`} size={ROUND_SIZE} />}
              <ScaledText style={styles.more}>{round ? 'more' : `+${more} more`}</ScaledText>
            </Tile>
          )}
        </FadingScrollView>
      </View>
      <PeekSheet {...list} visible={open} onClose={() => setOpen(false)} />
    </>
  )
}

function TileTexts({ item: { word, tileLine }, round }: { item: PeekItem; round: boolean }) {
  const styles = useStyles()
  const line = tileLine ?? (round ? undefined : word.definitions[0])
  return (
    <>
      <ScaledText numberOfLines={1} style={styles.name}>
        {word.simplified}
      </ScaledText>
      <ScaledText numberOfLines={1} style={styles.pinyin}>
        {word.pinyin}
      </ScaledText>
      {!!line && (
        <ScaledText numberOfLines={round ? 1 : 2} style={styles.line}>
          {line}
        </ScaledText>
      )}
    </>
  )
}

type TileProps = { label: string; width: number; round: boolean; onPress: () => void; children: ReactNode }

function Tile({ label, width, round, onPress, children }: TileProps) {
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [{ width }, round ? styles.centred : styles.card, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { marginHorizontal: -INSET },
  tiles: { gap: GAP, paddingHorizontal: INSET },
  centred: { alignItems: 'center' },
  card: {
    padding: 10,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.7 },
  more: { marginTop: 6, fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  name: { marginTop: 4, fontSize: 17, lineHeight: 23, fontWeight: '600', color: palette.text },
  pinyin: { fontSize: 13, lineHeight: 18, color: palette.accentText },
  line: { marginTop: 2, fontSize: 12, lineHeight: 16, color: palette.textMuted },
}))
