import { useState, type ReactElement, type ReactNode } from 'react'
import { View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, withTiming, type SharedValue } from 'react-native-reanimated'
import { DragHandle } from '@/ui/DragHandle'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { LongList } from '@/ui/LongList'
import { makeStyles } from '@/ui/make-styles'
import { useRowDrag, type RowShift } from './use-row-drag'

type Props<Item> = {
  items: Item[]
  keyOf: (item: Item) => string
  /** How a screen reader calls the way to move a row. */
  moveLabel: (item: Item) => string
  /** Without it the order is fixed. */
  onMove?: (from: number, to: number) => void
  renderItem: (item: Item, index: number) => ReactElement
}

/**
 * Any number of rows, of which those in view are drawn. A row that is held can be dragged to another place. The library
 * that moves the followed lists would draw all of them, and a deck may have thousands.
 */
export function ReorderList<Item>({ items, keyOf, moveLabel, onMove, renderItem }: Props<Item>) {
  const styles = useStyles()
  const inset = useTabBarInset()
  const { list, gesture, lifted, top, shift, onScroll } = useRowDrag(items, onMove)
  const following = useAnimatedStyle(() => ({ transform: [{ translateY: top.get() }, { scale: 1.03 }] }))
  const step = (index: number, by: -1 | 1) => {
    const to = index + by
    if (to >= 0 && to < items.length) onMove?.(index, to)
  }
  return (
    <GestureDetector gesture={gesture} touchAction="pan-y">
      <View id="reorder-list" style={styles.area}>
        <LongList
          ref={list}
          data={items}
          keyExtractor={keyOf}
          renderItem={({ item, index }) => (
            <Row index={index} shift={shift} isLifted={index === lifted}>
              {renderItem(item, index)}
              {onMove && <KeyMover label={moveLabel(item)} onMove={(by) => step(index, by)} />}
            </Row>
          )}
          extraData={[renderItem, lifted]}
          recycleItems
          estimatedItemSize={80}
          onScroll={onScroll}
          style={styles.area}
          contentContainerStyle={{ paddingBottom: 8 + inset }}
        />
        {lifted !== null && items[lifted] && (
          <Animated.View style={[styles.lifted, following]}>
            {renderItem(items[lifted], lifted)}
          </Animated.View>
        )}
      </View>
    </GestureDetector>
  )
}

type RowProps = { index: number; shift: SharedValue<RowShift | null>; isLifted: boolean; children: ReactNode }

function Row({ index, shift, isLifted, children }: RowProps) {
  const styles = useStyles()
  const makingRoom = useAnimatedStyle(() => {
    const moving = shift.get()
    if (!moving) return { transform: [{ translateY: 0 }] }
    const { from, to, size } = moving
    const room = index > from && index <= to ? -size : index < from && index >= to ? size : 0
    return { transform: [{ translateY: withTiming(room, { duration: 150 }) }] }
  }, [index])
  return (
    <Animated.View style={[focusedContent, makingRoom, isLifted && styles.left]}>{children}</Animated.View>
  )
}

/** For those who can't drag. Found by keyboards and screen readers alone. */
function KeyMover({ label, onMove }: { label: string; onMove: (by: -1 | 1) => void }) {
  const styles = useStyles()
  const [focused, setFocused] = useState(false)
  return (
    <DragHandle
      label={label}
      onMove={onMove}
      hasIcon={focused}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      style={focused ? styles.mover : styles.outOfSight}
    />
  )
}

const useStyles = makeStyles((palette) => ({
  area: { flex: 1, overflow: 'hidden' },
  lifted: { ...focusedContent, position: 'absolute', top: 0, pointerEvents: 'none' },
  left: { opacity: 0 },
  mover: {
    position: 'absolute',
    top: 0,
    right: 12,
    bottom: 8,
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: palette.card,
  },
  outOfSight: { position: 'absolute', right: 0, bottom: 0, width: 1, height: 1, overflow: 'hidden' },
}))
