import { useCallback, useMemo, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { PINYIN_FREQ_SORT_MENU, useBrowseSort } from '@/lib/browse/sort'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntryLight } from '@/lib/dictionary/lookup'
import { characterGrid, getCharacterKeys, GRID_GAP, inRowsOf, sortChars } from '@/lib/hsk/characters'
import { hskReadCharacters, hskWriteCharacters } from '@/lib/hsk/data'
import { BlankPage } from '@/ui/BlankPage'
import { useLayoutMode, useScreenMargins } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { SortControl } from '@/ui/SortControl'
import { spoken } from '@/ui/spoken'
import { ToggleButton } from '@/ui/ToggleButton'
import { LevelBadge } from '@/ui/words/ListBadge'
import { pushWord } from '@/ui/words/navigate-to-word'
import { WordPopup } from '@/ui/words/popup/WordPopup'
import { ListBand } from '../ListBand'
import { levelPage, ListNavBar } from '../ListNavBar'
import { RailDivider } from '../Rail'
import { RailedList } from '../RailedList'
import { useNumbers } from './use-numbers'

export function HskCharactersScreen() {
  const numbers = useNumbers('level')
  return numbers ? <HskCharacters key={numbers.level} {...numbers} /> : <BlankPage />
}

/** Levels 1 and 2 have their characters to write in common. */
const SHARED_WITH: Record<number, string> = { 1: ', shared with HSK 2', 2: ', shared with HSK 1' }

/** The characters that a level adds: all are to be read, some of them to be written by hand. */
function HskCharacters({ level }: { level: number }) {
  const styles = useStyles()
  const [sort, setSort] = useBrowseSort(PINYIN_FREQ_SORT_MENU, 'frequency', 'hsk_chars_sort')
  const [set, setSet] = useState<'read' | 'write'>('read')
  const [tapped, setTapped] = useState<SearchResult | null>(null)
  const { columns, side } = useGrid()

  const { read, write, keys } = useMemo(() => {
    const [read, write] = [hskReadCharacters(level), hskWriteCharacters(level)]
    return { read, write, keys: getCharacterKeys([...new Set([...read, ...write])]) }
  }, [level])
  const rows = useMemo(
    () => inRowsOf(columns, sortChars(set === 'read' ? read : write, sort, keys)),
    [columns, set, read, write, sort, keys],
  )
  const renderRow = useCallback(
    (row: string[]) => (
      <View style={styles.row}>
        {row.map((char) => (
          <Pressable
            key={char}
            role="button"
            {...spoken(char)}
            aria-label={char}
            onPress={() => setTapped(lookupEntryLight(char))}
            style={({ pressed }) => [styles.tile, { width: side, height: side }, pressed && styles.pressed]}
          >
            <Text allowFontScaling={false} style={styles.char}>
              {char}
            </Text>
          </Pressable>
        ))}
      </View>
    ),
    [styles, side],
  )
  return (
    <View style={styles.page}>
      <ListNavBar above={[levelPage(level)]} title="Characters" />
      <RailedList
        band={
          <ListBand
            badge={<LevelBadge level={level} />}
            name="汉字"
            pinyin="hànzì"
            count={`${read.length.toLocaleString()} characters`}
            line={
              write.length > 0
                ? `${write.length.toLocaleString()} to write${SHARED_WITH[level] ?? ''}`
                : undefined
            }
            onNavigate={pushWord}
          />
        }
        rail={
          <>
            <SortControl menu={PINYIN_FREQ_SORT_MENU} sort={sort} onSelect={setSort} />
            <RailDivider />
            <ToggleButton
              text={`All ${read.length.toLocaleString()}`}
              on={set === 'read'}
              onPress={() => setSet('read')}
            />
            {write.length > 0 && (
              <ToggleButton
                text={`To write ${write.length.toLocaleString()}`}
                on={set === 'write'}
                onPress={() => setSet('write')}
              />
            )}
          </>
        }
        listKey={`${set}|${sort}`}
        rows={rows}
        keyOf={(row) => `${set}-${row[0]}`}
        renderRow={renderRow}
        rowHeight={side + GRID_GAP}
        fillsWidth
      />
      <WordPopup word={tapped} onClose={() => setTapped(null)} onNavigate={pushWord} />
    </View>
  )
}

function useGrid() {
  const { width } = useLayoutMode()
  const { left, right } = useScreenMargins()
  return characterGrid(width - left - right)
}

const useStyles = makeStyles((palette) => ({
  page: { flex: 1 },
  row: { flexDirection: 'row', gap: GRID_GAP, paddingBottom: GRID_GAP, paddingHorizontal: 16 },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.6 },
  char: { fontSize: 24, color: palette.text },
}))
