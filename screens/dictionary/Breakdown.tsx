import { Pressable, Text, View } from 'react-native'
import { useSetting } from '@/lib/database/settings'
import type { SearchResult } from '@/lib/dictionary/entry'
import { useListTraditional } from '@/lib/dictionary/list-traditional'
import { numberEntry } from '@/lib/numbers/number-entry'
import type { QuerySegment } from '@/lib/numbers/number-query'
import { WRITE_COLUMNS, WRITE_TILE_GAP, writeChars, writeTileSize } from '@/lib/word/write-tiles'
import { makeStyles } from '@/ui/make-styles'
import { sharedWidth } from '@/ui/shared-width'
import { HskBadge } from '@/ui/words/word-badges'
import { WordLines } from '@/ui/words/WordLines'
import { WriteTile } from '@/ui/words/WriteTile'
import { useWritingLook } from '@/ui/words/writing-look'
import { Chip, TranslateChip } from './Chip'
import { NumberCard } from './NumberCard'
import { useKeepAwake } from './use-keep-awake'

/** What a card's margin, border and padding take of the width, on both sides. */
const AROUND_TILES = 2 * (16 + 1 + 10)

const useSharedWidth = sharedWidth()

type Props = {
  segments: QuerySegment[]
  openEntry: (entry: SearchResult) => void
  fileEntry: (entry: SearchResult) => void
  /** Missing while there is no translator. */
  onTranslate?: () => void
}

/** The words and numbers that a search is made of, a card each. */
export function Breakdown({ segments, openEntry, fileEntry, onTranslate }: Props) {
  const styles = useStyles()
  const [write, setWrite] = useSetting('breakdown_write')
  const { width, measure } = useSharedWidth()
  const { showGrid, showOutline } = useWritingLook()
  useKeepAwake('breakdown-write', write && segments.some(({ entry }) => entry))

  const size = writeTileSize(width - AROUND_TILES, WRITE_COLUMNS)
  const tiles = write && width ? { size, showGrid, showOutline } : undefined
  return (
    <View onLayout={measure} style={styles.section}>
      <View style={styles.titleRow}>
        <Text role="heading" aria-level={2} style={styles.title}>
          Breakdown
        </Text>
        <Chip icon="pencil-outline" label="Write" checked={write} onPress={() => setWrite(!write)} />
        {onTranslate && <TranslateChip onPress={onTranslate} />}
      </View>
      {segments.map(({ entry, number }, i) => {
        if (number) {
          const opened = numberEntry(number)
          return (
            <NumberCard key={i} reading={number} onPress={opened ? () => openEntry(opened) : undefined} />
          )
        }
        return (
          entry && (
            <WordCard key={i} entry={entry} tiles={tiles} openEntry={openEntry} fileEntry={fileEntry} />
          )
        )
      })}
    </View>
  )
}

type WordCardProps = Pick<Props, 'openEntry' | 'fileEntry'> & {
  entry: SearchResult
  /** Given when its characters can be written here. */
  tiles: { size: number; showGrid: boolean; showOutline: boolean } | undefined
}

function WordCard({ entry, tiles, openEntry, fileEntry }: WordCardProps) {
  const styles = useStyles()
  const [traditional] = useListTraditional()
  return (
    <View style={styles.card}>
      <Pressable
        role="button"
        onPress={() => openEntry(entry)}
        onLongPress={() => fileEntry(entry)}
        style={({ pressed }) => [styles.word, pressed && styles.pressed]}
      >
        <WordLines entry={entry} showTraditional={traditional && !tiles}>
          {entry.hsk && <HskBadge level={entry.hsk} />}
        </WordLines>
      </Pressable>
      {tiles && (
        <View style={styles.tiles}>
          {writeChars(entry.simplified).map((char, i) => (
            <WriteTile key={i} char={char} {...tiles} />
          ))}
        </View>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  section: { gap: 8, paddingTop: 8 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 36, paddingHorizontal: 16 },
  title: { flex: 1, fontSize: 15, fontWeight: '600', color: palette.text },
  card: {
    marginHorizontal: 16,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  word: { paddingHorizontal: 14, paddingVertical: 10 },
  pressed: { opacity: 0.7 },
  tiles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: WRITE_TILE_GAP,
    padding: 10,
    borderTopWidth: 1,
    borderTopColor: palette.divider,
  },
}))
