import { useMemo } from 'react'
import { useBrowseSort } from '@/lib/browse/sort'
import type { TopicItem } from '@/lib/topics/library'
import { listedItems, pageSortMenu, type TopicPage } from '@/lib/topics/topic-page'
import { SortControl } from '@/ui/SortControl'
import { useParams } from '@/ui/use-params'

/** The items of a topic, the one that the page was opened on, and the order that the user chose. */
export function useTopicList<Item extends TopicItem>(page: TopicPage<Item>) {
  const { pick } = useParams<'pick'>()
  const all = useMemo(() => listedItems(page), [page])
  const menu = useMemo(() => pageSortMenu(page), [page])
  const [sort, setSort] = useBrowseSort(menu, menu[0]!.key, `${page.name}_sort`)
  return {
    all,
    picked: all.find(({ word }) => word.id === pick),
    sort,
    sortControl: <SortControl menu={menu} sort={sort} onSelect={setSort} />,
  }
}
