import { useMemo } from 'react'
import { useBrowseSort } from '@/lib/browse/sort'
import type { TopicItem } from '@/lib/topics/library'
import { listedItems, pageSortMenu, type TopicPage } from '@/lib/topics/topic-page'
import { wordOfDay } from '@/lib/topics/topics'
import { SortControl } from '@/ui/SortControl'
import { useLocalDay } from '@/ui/use-local-day'
import { useParams } from '@/ui/use-params'

/** The items of a topic, today's pick where the page was opened on a pick, and the order that the user chose. */
export function useTopicList<Item extends TopicItem>(page: TopicPage<Item>) {
  const { pick } = useParams<'pick'>()
  const today = useLocalDay()
  const all = useMemo(() => listedItems(page), [page])
  const menu = useMemo(() => pageSortMenu(page), [page])
  const [sort, setSort] = useBrowseSort(menu, menu[0]!.key, `${page.name}_sort`)
  const find = (id?: string) => all.find(({ word }) => word.id === id)
  return {
    all,
    // the address may be that of another day
    picked: find(pick) && find(wordOfDay(page.name, today)),
    sort,
    sortControl: <SortControl menu={menu} sort={sort} onSelect={setSort} />,
  }
}
