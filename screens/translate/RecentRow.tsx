import { memo, useState } from 'react'
import { SwipeToDelete } from '@/ui/SwipeToDelete'
import { HistoryRow } from './HistoryRow'
import { askToDelete, isScan, type RecentItem } from './recent-items'
import { ScanRow } from './ScanRow'

type Props = {
  item: RecentItem
  /** Shown beside the list. */
  selected: boolean
  onOpen: (id: string) => void
  /** For translations alone. */
  onDeleted: (id: string) => void
}

/** A translation or a scan, which can be swiped away. Drawn anew only when it changes, not with each letter typed. */
export const RecentRow = memo(function RecentRow({ item, selected, onOpen, onDeleted }: Props) {
  const [isAsking, setIsAsking] = useState(false)
  const remove = async () => {
    setIsAsking(true)
    const isGone = await askToDelete(item)
    setIsAsking(false)
    if (isGone && !isScan(item)) onDeleted(item.id)
  }
  return (
    <SwipeToDelete
      onSwipe={() => void remove()}
      modalOpen={isAsking}
      actionAccessibilityLabel={isScan(item) ? 'Delete scan' : 'Delete translation'}
      actionStyle={{ marginRight: 0 }}
    >
      {isScan(item) ? (
        <ScanRow scan={item} />
      ) : (
        <HistoryRow entry={item} selected={selected} onOpen={onOpen} />
      )}
    </SwipeToDelete>
  )
})
