import { useCallback, useMemo, useState, type ComponentType } from 'react'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { TopicKey } from '@/lib/topics/libraries'
import type { TopicItem } from '@/lib/topics/library'
import type { WordSide } from '@/lib/topics/side'
import { countGroups, shownItems, type Listed, type TopicPage } from '@/lib/topics/topic-page'
import type { RailedListProps } from '@/screens/browse/RailedList'
import type { Look } from '@/ui/use-looked-at'
import { useOpenFromList } from '@/ui/words/navigate-to-word'
import type { CardProps } from './TopicCard'
import { GroupChips, TopicFrame, type ListActions } from './TopicFrame'
import { useTopicList } from './use-topic-list'

type Props<Item extends TopicItem> = {
  topic: TopicKey
  page: TopicPage<Item>
  Card: ComponentType<CardProps<Item>>
  /** The side on which words open that have two. */
  side?: WordSide
  onLookedAt?: RailedListProps<Listed<Item>>['onLookedAt']
  look?: Look
}

/** All items of a topic, or those of one of its groups. */
export function TopicListScreen<Item extends TopicItem>({
  topic,
  page,
  Card,
  side,
  ...looking
}: Props<Item>) {
  const { all, picked, sort, sortControl } = useTopicList(page)
  const [group, setGroup] = useState<string | null>(null)
  const groups = useMemo(() => countGroups(page, all), [page, all])
  const rows = useMemo(() => shownItems(page, all, group, sort), [page, all, group, sort])
  const openWord = useOpenFromList()
  const open = useCallback((word: SearchResult) => openWord(word, side), [openWord, side])
  const renderRow = useCallback(
    (listed: Listed<Item>, { open, file }: ListActions) => (
      <Card
        item={listed.item}
        word={listed.word}
        line={page.lineOf(listed)}
        onPress={open}
        onLongPress={file}
      />
    ),
    [Card, page],
  )
  return (
    <TopicFrame
      topic={topic}
      page={page}
      open={open}
      picked={picked}
      count={rows.length}
      sort={sortControl}
      rail={
        all.length > 0 && <GroupChips total={all.length} groups={groups} chosen={group} onSelect={setGroup} />
      }
      listKey={`${sort}|${group}`}
      rows={rows}
      keyOf={({ word }) => word.id}
      renderRow={renderRow}
      rowHeight={86}
      {...looking}
    />
  )
}
