import { useState } from 'react'
import { Pressable, useWindowDimensions, View } from 'react-native'
import { peekTileWidth, rowOverflows, rowTiles } from '@/lib/topics/peek-row'
import { useTheme } from '@/lib/theme/theme'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { ScaledText } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle, TitleTextLink } from '@/ui/SectionTitle'
import { PeekSheet, type PeekList } from './PeekSheet'

/** Between a section and the edges of the screen; the row reaches over it. */
const INSET = 16
const GAP = 10
const ROUND_SIZE = 64
const SMALLEST_TILE = 118
const SMALLEST_ROUND_TILE = 86

/** Things that belong to a word, in a row whose last tile is cut where more follow. A sheet has them all. */
export function PeekRow({ title, items, icon, round = false, onNavigate }: PeekList) {
  const styles = useStyles()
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
              lines={[item.word.simplified, item.word.pinyin, ...(item.tileLine ? [item.tileLine] : [])]}
              width={tile}
              round={round}
              picture={<TileIcon name={icon} />}
              onPress={() => onNavigate(item.word)}
            />
          ))}
          {more > 0 && (
            <Tile
              label={`${more} more`}
              lines={['more']}
              width={tile}
              round={round}
              picture={<ScaledText style={styles.more}>+{more}</ScaledText>}
              onPress={all}
            />
          )}
        </FadingScrollView>
      </View>
      <PeekSheet
        {...{ title, items, icon, round, onNavigate }}
        visible={open}
        onClose={() => setOpen(false)}
      />
    </>
  )
}

function TileIcon({ name }: { name: IconName }) {
  return <Icon name={name} size={26} color={useTheme().textFaint} />
}

type TileProps = {
  label: string
  lines: string[]
  width: number
  round: boolean
  picture: React.ReactNode
  onPress: () => void
}

function Tile({ label, lines, width, round, picture, onPress }: TileProps) {
  const styles = useStyles()
  const [name, ...others] = lines
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [{ width }, round && styles.centred, pressed && styles.pressed]}
    >
      <View style={[styles.picture, round ? styles.round : { height: Math.round(width * 0.75) }]}>
        {picture}
      </View>
      <ScaledText numberOfLines={1} style={styles.name}>
        {name}
      </ScaledText>
      {others.map((line, i) => (
        <ScaledText key={i} numberOfLines={1} style={styles.line}>
          {line}
        </ScaledText>
      ))}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { marginHorizontal: -INSET },
  tiles: { gap: GAP, paddingHorizontal: INSET },
  centred: { alignItems: 'center' },
  pressed: { opacity: 0.7 },
  picture: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  round: { width: ROUND_SIZE, height: ROUND_SIZE, borderRadius: ROUND_SIZE / 2 },
  more: { fontSize: 18, fontWeight: '600', color: palette.textSecondary },
  name: { marginTop: 6, fontSize: 15, lineHeight: 20, fontWeight: '600', color: palette.text },
  line: { fontSize: 12, lineHeight: 16, color: palette.textMuted },
}))
