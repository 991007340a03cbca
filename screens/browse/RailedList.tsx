import type { LegendListRef } from '@legendapp/list/react-native'
import {
  createContext,
  use,
  useCallback,
  useLayoutEffect,
  useMemo,
  useRef,
  type ReactElement,
  type ReactNode,
} from 'react'
import { View } from 'react-native'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { LongList } from '@/ui/LongList'
import { useLookedAt, type Look } from '@/ui/use-looked-at'
import { Rail } from './Rail'
import { usePinnedRail } from './use-pinned-rail'

export type RailedListProps<Row> = {
  /** Says what the page lists, and scrolls away. */
  band: ReactElement
  /** The controls of the list, which stay at the top. Without them the band stands alone. */
  rail: ReactNode
  railEnd?: ReactNode
  railHeight?: number
  /** Names what is listed and how: another list begins right below the rail. */
  listKey: string
  rows: readonly Row[]
  keyOf: (row: Row) => string
  renderRow: (row: Row, index: number) => ReactElement
  /** About how high a row is. */
  rowHeight: number
  /** The height of rows that all have one, which then needn't be measured. */
  heightOf?: (row: Row) => number
  /** Its rows take all the room there is, and not one readable column. */
  fillsWidth?: boolean
  /** Names rows of different kinds, which can't take each other's place while the list scrolls. */
  kindOf?: (row: Row) => string
  /** Another one begins at the top of the page. */
  topKey?: string
  /** Told which rows somebody looks at, as `useLookedAt` does. */
  onLookedAt?: (row: Row) => void | (() => void)
  look?: Look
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
}: RailedListProps<Row>) {
  const {
    band,
    renderRow,
    rowHeight,
    heightOf,
    fillsWidth,
    railHeight,
    kindOf,
    topKey,
    onLookedAt,
    look,
    footer,
    onEndReached,
  } = props
  const inset = useTabBarInset()
  const list = useRef<LegendListRef>(null)
  const { pinned, bandHeight, offset, measureBand, trackScroll } = usePinnedRail()
  const hasRail = !!rail
  const data = useMemo(() => (hasRail ? [RAIL, ...rows] : rows) as (Row | typeof RAIL)[], [hasRail, rows])

  const looking = useLookedAt(
    useCallback(
      (row: Row | typeof RAIL) => (row === RAIL ? undefined : onLookedAt?.(row as Row)),
      [onLookedAt],
    ),
    look,
  )

  const shownKey = useRef(listKey)
  useLayoutEffect(() => {
    // The effect also runs when a page that covered the list goes: then the list stays where it was
    if (shownKey.current === listKey) return
    shownKey.current = listKey
    if (offset.current > bandHeight.current)
      void list.current?.scrollToOffset({ offset: bandHeight.current, animated: false })
  }, [listKey, bandHeight, offset])
  const shownTop = useRef(topKey)
  useLayoutEffect(() => {
    if (shownTop.current === topKey) return
    shownTop.current = topKey
    void list.current?.scrollToOffset({ offset: 0, animated: false })
  }, [topKey])

  return (
    <RailContext
      value={
        <Rail pinned={pinned} end={railEnd} height={railHeight}>
          {rail}
        </Rail>
      }
    >
      <LongList<Row | typeof RAIL>
        ref={list}
        data={data}
        keyExtractor={(row) => (row === RAIL ? RAIL : keyOf(row))}
        getItemType={(row) => (row === RAIL ? RAIL : (kindOf?.(row) ?? 'row'))}
        getFixedItemSize={heightOf && ((row) => (row === RAIL ? undefined : heightOf(row)))}
        {...(onLookedAt && looking)}
        renderItem={({ item, index }) =>
          item === RAIL ? (
            <RailSlot />
          ) : (
            <View style={!fillsWidth && focusedContent}>{renderRow(item, hasRail ? index - 1 : index)}</View>
          )
        }
        extraData={renderRow}
        stickyHeaderIndices={hasRail ? RAIL_INDEX : undefined}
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
