import { LegendList, type LegendListRef } from '@legendapp/list/react-native'
import {
  createContext,
  use,
  useLayoutEffect,
  useMemo,
  useRef,
  type ReactElement,
  type ReactNode,
} from 'react'
import { View } from 'react-native'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { Rail } from './Rail'
import { usePinnedRail } from './use-pinned-rail'

type Props<Row> = {
  /** Says what the page lists, and scrolls away. */
  band: ReactElement
  /** The controls of the list, which stay at the top. */
  rail: ReactNode
  railEnd?: ReactNode
  /** Names what is listed and how: another list begins right below the rail. */
  listKey: string
  rows: readonly Row[]
  keyOf: (row: Row) => string
  renderRow: (row: Row, index: number) => ReactElement
  /** About how high a row is. */
  rowHeight: number
  footer?: ReactElement
  onEndReached?: () => void
}

const RAIL = 'rail'

/** A long list under a band and a rail. */
export function RailedList<Row extends object>({
  rail,
  railEnd,
  listKey,
  rows,
  keyOf,
  ...props
}: Props<Row>) {
  const { band, renderRow, rowHeight, footer, onEndReached } = props
  const inset = useTabBarInset()
  const list = useRef<LegendListRef>(null)
  const { pinned, bandHeight, offset, measureBand, trackScroll } = usePinnedRail()
  const data = useMemo(() => [RAIL, ...rows] as const, [rows])

  const shownKey = useRef(listKey)
  useLayoutEffect(() => {
    // The effect also runs when a page that covered the list goes: then the list stays where it was
    if (shownKey.current === listKey) return
    shownKey.current = listKey
    if (offset.current > bandHeight.current)
      void list.current?.scrollToOffset({ offset: bandHeight.current, animated: false })
  }, [listKey, bandHeight, offset])

  return (
    <RailContext
      value={
        <Rail pinned={pinned} end={railEnd}>
          {rail}
        </Rail>
      }
    >
      <LegendList<Row | typeof RAIL>
        ref={list}
        data={data}
        keyExtractor={(row) => (row === RAIL ? RAIL : keyOf(row))}
        getItemType={(row) => (row === RAIL ? RAIL : 'row')}
        renderItem={({ item, index }) =>
          item === RAIL ? <RailSlot /> : <View style={focusedContent}>{renderRow(item, index - 1)}</View>
        }
        extraData={renderRow}
        stickyHeaderIndices={RAIL_INDEX}
        recycleItems
        estimatedItemSize={rowHeight}
        ListHeaderComponent={<View onLayout={measureBand}>{band}</View>}
        ListFooterComponent={footer}
        onScroll={trackScroll}
        onEndReached={onEndReached}
        onEndReachedThreshold={0.6}
        style={{ flex: 1 }}
        contentContainerStyle={{ paddingBottom: inset }}
      />
    </RailContext>
  )
}

const RAIL_INDEX = [0]

/** The rail changes more often than the rows, so it reaches its place past the list. */
const RailContext = createContext<ReactNode>(null)
const RailSlot = () => use(RailContext)
