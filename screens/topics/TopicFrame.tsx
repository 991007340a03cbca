import { useCallback, useState, type ReactElement, type ReactNode } from 'react'
import { Text, View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { hasMapPack } from '@/lib/map/pack'
import type { TopicKey } from '@/lib/topics/libraries'
import type { TopicItem } from '@/lib/topics/library'
import { countLine, type GroupCount, type Listed, type TopicPage } from '@/lib/topics/topic-page'
import { useTheme } from '@/lib/theme/theme'
import { useWordPane } from '@/lib/word/word-pane'
import { RailedList, type RailedListProps } from '@/screens/browse/RailedList'
import { WordPaneLayout } from '@/screens/word/WordPaneLayout'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { focusedContent, useLayoutMode } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { WorldMapButton } from '@/ui/map/WorldMapButton'
import { PageHeader } from '@/ui/PageHeader'
import { ToggleButton } from '@/ui/ToggleButton'
import { TOPIC_LOOKS, TopicTag } from '@/ui/topics/topic-looks'
import { useBackButton } from '@/ui/use-back-button'
import { DeckPicker } from '@/ui/words/DeckPicker'
import { TodaysPickBand } from './TodaysPickBand'

/** What the rows of a topic's list do. */
export interface ListActions {
  open: (word: SearchResult) => void
  /** Files the word in decks. */
  file: (word: SearchResult) => void
}

type Props<Item extends TopicItem, Row> = Omit<RailedListProps<Row>, 'band' | 'footer' | 'renderRow'> & {
  topic: TopicKey
  page: TopicPage<Item>
  open: ListActions['open']
  /** Stands above the list; without one the page says what it lists. */
  picked?: Listed<Item>
  /** Nothing stands above the list. */
  isBare?: boolean
  /** In place of the band of today's pick. */
  band?: ReactNode
  count: number
  sort?: ReactNode
  /** Below the words that say that there is nothing. */
  wayOut?: ReactNode
  /** Must stay the same as long as the rows do. */
  renderRow: (row: Row, actions: ListActions) => ReactElement
}

/** The page of a topic: its list, with what stands out above it and the groups that narrow it down. */
export function TopicFrame<Item extends TopicItem, Row extends object>(props: Props<Item, Row>) {
  const { topic, page, open, picked, isBare, count, sort, wayOut, renderRow, ...list } = props
  const styles = useStyles()
  const { isTwoPane } = useLayoutMode()
  const pane = useWordPane()
  const [filed, setFiled] = useState<SearchResult | null>(null)
  useBackButton(() => isTwoPane && pane.onBackPress())
  const showRow = useCallback((row: Row) => renderRow(row, { open, file: setFiled }), [renderRow, open])
  const band = picked ? (
    <TodaysPickBand
      topic={topic}
      photo={picked.item.photos[0]}
      name={picked.word.simplified}
      pinyin={picked.word.pinyin}
      desc={picked.item.desc}
      onPress={() => open(picked.word)}
    />
  ) : (
    props.band
  )
  return (
    <WordPaneLayout pane={pane} enabled={isTwoPane}>
      <PageHeader title={page.title}>
        {topic === 'place' && hasMapPack() && <WorldMapButton />}
        <TopicTag topic={topic} />
      </PageHeader>
      <RailedList
        {...list}
        band={
          isBare ? (
            <></>
          ) : (
            <>
              {band}
              <View style={styles.head}>
                <View style={styles.heading}>
                  <Text role="heading" aria-level={2} numberOfLines={1} style={styles.count}>
                    {countLine(page, count)}
                  </Text>
                  {sort}
                </View>
                {!band && page.about && <ScaledText style={styles.about}>{page.about}</ScaledText>}
              </View>
            </>
          )
        }
        renderRow={showRow}
        footer={count === 0 ? <Nothing topic={topic} page={page} wayOut={wayOut} /> : undefined}
      />
      <DeckPicker word={filed} onClose={() => setFiled(null)} />
    </WordPaneLayout>
  )
}

type NothingProps = { topic: TopicKey; page: Pick<TopicPage<never>, 'nouns'>; wayOut?: ReactNode }

function Nothing({ topic, page, wayOut }: NothingProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.nothing}>
      <Icon name={TOPIC_LOOKS[topic].icon} size={36} color={palette.textFaint} />
      <Text style={styles.nothingText}>No {page.nouns[1]} to show</Text>
      {wayOut}
    </View>
  )
}

type ChipsProps = {
  total: number
  groups: readonly GroupCount[]
  chosen: string | null
  onSelect: (group: string | null) => void
}

/** The groups of a list, of which one can be looked at alone. */
export const GroupChips = ({ total, groups, chosen, onSelect }: ChipsProps) => (
  <>
    <ToggleButton
      text={`All ${total.toLocaleString()}`}
      on={chosen === null}
      onPress={() => onSelect(null)}
    />
    {groups.map(({ key, name, count }) => (
      <ToggleButton
        key={key}
        text={`${name} ${count.toLocaleString()}`}
        on={chosen === key}
        onPress={() => onSelect(key)}
      />
    ))}
  </>
)

const useStyles = makeStyles((palette) => ({
  head: { ...focusedContent, gap: 4, paddingTop: 12, paddingHorizontal: 16 },
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  count: { flexGrow: 1, fontSize: 17, lineHeight: 28, fontWeight: '700', color: palette.text },
  about: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  nothing: { alignItems: 'center', gap: 12, paddingVertical: 48, paddingHorizontal: 16 },
  nothingText: { fontSize: 15, color: palette.textMuted },
}))
