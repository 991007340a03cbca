import { useState } from 'react'
import { Pressable, Text, useWindowDimensions, View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { peekTileWidth, rowOverflows, rowTiles } from '@/lib/topics/peek-row'
import type { RelatedItem } from '@/lib/topics/related-items'
import { useTheme } from '@/lib/theme/theme'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { useSize } from '@/ui/use-size'
import { Section, SECTION_INSET } from '../Section'
import { PeekSheet } from './PeekSheet'
import { MoreTile, RelatedTile, TILE_GAP } from './tiles'

const SMALLEST_TILE = 118
const SMALLEST_ROUND_TILE = 86

type Props = {
  title: string
  items: readonly RelatedItem[]
  /** For people. */
  round?: boolean
  onNavigate: (word: SearchResult) => void
}

/** What belongs to a word, in a row whose last tile is cut where more follow. A sheet has them all. */
export const PeekRow = (props: Props) => props.items.length > 0 && <Row {...props} />

function Row({ title, items, round = false, onNavigate }: Props) {
  const styles = useStyles()
  const window = useWindowDimensions()
  const { size, ...measured } = useSize()
  const [isOpen, setIsOpen] = useState(false)
  const row = size.width || window.width
  const tile = peekTileWidth(row, SECTION_INSET, round ? SMALLEST_ROUND_TILE : SMALLEST_TILE, TILE_GAP)
  const { shown, more } = rowTiles(items)
  const hidden = more > 0 || rowOverflows(shown.length, row, SECTION_INSET, tile, TILE_GAP)
  const showAll = () => setIsOpen(true)
  return (
    <Section title={title} right={hidden && <AllLink count={items.length} onPress={showAll} />}>
      <View {...measured} style={styles.row}>
        <FadingScrollView fadeWidth={64} fadeAlpha="e6" contentContainerStyle={styles.tiles}>
          {shown.map((item) => (
            <RelatedTile key={item.word.id} item={item} width={tile} round={round} onNavigate={onNavigate} />
          ))}
          {more > 0 && <MoreTile more={more} width={tile} round={round} onPress={showAll} />}
        </FadingScrollView>
      </View>
      <PeekSheet
        title={title}
        items={items}
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        onNavigate={onNavigate}
      />
    </Section>
  )
}

const AROUND_LINK = { top: 12, bottom: 12, left: 16, right: 12 }

function AllLink({ count, onPress }: { count: number; onPress: () => void }) {
  const palette = useTheme()
  const styles = useStyles()
  const text = `All ${count}`
  return (
    <Pressable
      role="button"
      aria-label={text}
      hitSlop={AROUND_LINK}
      onPress={onPress}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
    >
      <Text style={styles.linkText}>{text}</Text>
      <Icon name="chevron-forward" size={14} color={palette.accentText} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { marginHorizontal: -SECTION_INSET },
  tiles: { gap: TILE_GAP, paddingHorizontal: SECTION_INSET },
  link: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  linkText: { fontSize: 14, lineHeight: 17, fontWeight: '600', color: palette.accentText },
  pressed: { opacity: 0.5 },
}))
