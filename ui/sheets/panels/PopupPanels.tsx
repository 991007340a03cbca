import { use, useEffect, useState, type ReactNode } from 'react'
import { Pressable, ScrollView, StyleSheet, View, type LayoutChangeEvent } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { Inert } from '@/platform/inert'
import { makeStyles } from '@/ui/make-styles'
import { useReducedMotion } from '@/ui/use-reduced-motion'
import { SHEET_PADDING } from '../BottomSheetModal'
import { SheetFrameContext } from '../sheet-frame'
import { PANEL_ROW, panelFit, panelShift } from './geometry'
import { HEIGHT_MOTION, PANEL_MOTION } from './motion'
import { PanelFrame } from './PanelFrame'
import { arrived, measure, settle } from './stack'
import type { PopupPanelStack } from './use-popup-panels'

/** Panels leave a little of the screen above the sheet. */
const HEADROOM = 24
const LATEST_LAYOUT_MS = 500

type Props<Data> = {
  panels: PopupPanelStack<Data>
  /** The sheet's own content. */
  renderRoot: () => ReactNode
  /** What stands for it in one row while panels are open. */
  renderRow: () => ReactNode
  /** `prev` is the panel beneath; without one it lies on the sheet's own content. */
  renderPanel: (data: Data, way: { prev: Data | null; back: () => void }) => ReactNode
  /** The short name of a panel, or of the sheet's own content. */
  labelFor: (data: Data | null) => string
  /** Whether a panel has a list that scrolls by itself: then only its upper edge drags it. */
  scrollsItself?: (data: Data) => boolean
}

/** The whole content of a sheet in which panels can slide over one another. */
export function PopupPanels<Data>({ panels, renderRoot, renderRow, labelFor, ...props }: Props<Data>) {
  const styles = useStyles()
  const frame = use(SheetFrameContext)
  const reduced = useReducedMotion()
  const [rootContent, setRootContent] = useState(0)
  const { stack, change, popTo } = panels
  const { phase, depth } = stack
  const standing = arrived(stack)
  const still = phase === 'still'

  const max = frame.maxHeight() - HEADROOM
  const rootMax = max - frame.bottomPadding
  const rootHeight = Math.min(rootContent, rootMax)
  const fits = stack.panels.map(({ height }, level) =>
    panelFit({ top: PANEL_ROW + panelShift(level, level + 1), content: height, max }),
  )
  const rootFit = rootHeight + frame.bottomPadding
  const travel = Math.max(rootFit, ...fits.map(({ height }) => height)) - PANEL_ROW
  const sheetHeight = (fits[standing - 1]?.height ?? rootFit) - frame.bottomPadding
  const height = useSheetHeight(stack.panels.length > 0 ? sheetHeight : null, rootHeight)

  useEffect(() => {
    if (phase === 'still') return
    // By the clock: a panel that is never laid out, or an animation that is cut short, mustn't hold up the sheet
    const wait = phase === 'measuring' ? LATEST_LAYOUT_MS : reduced ? 0 : PANEL_MOTION.duration + 30
    const timer = setTimeout(() => change(settle), wait)
    return () => clearTimeout(timer)
  }, [phase, reduced, change])

  const lowest = stack.panels[0]?.data.progress
  const rootStyle = useAnimatedStyle(() => ({ opacity: 1 - Math.min(lowest?.get() ?? 0, 1) }))
  const rowStyle = useAnimatedStyle(() => ({ opacity: Math.min(lowest?.get() ?? 0, 1) }))
  const measureRoot = (event: LayoutChangeEvent) => setRootContent(event.nativeEvent.layout.height)

  const corners = [styles.corners, frame.floating && styles.lowerCorners]
  return (
    <View style={styles.card}>
      <Animated.View style={[stack.panels.length > 0 && styles.clipped, height]}>
        <ScrollView
          scrollEnabled={rootContent > rootMax}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          style={[styles.rootScroller, { maxHeight: rootMax }]}
        >
          <Inert on={standing > 0} onLayout={measureRoot}>
            <Animated.View style={[styles.root, rootStyle]}>{renderRoot()}</Animated.View>
          </Inert>
        </ScrollView>
      </Animated.View>
      {stack.panels.length > 0 && (
        <View style={[styles.layer, corners, { bottom: -frame.bottomPadding }]}>
          <Pressable
            role="button"
            aria-label={`Back to ${labelFor(null)}`}
            onPress={() => popTo(0)}
            style={StyleSheet.absoluteFill}
          >
            <Animated.View style={[styles.row, rowStyle]}>
              {renderRow()}
              <View style={[StyleSheet.absoluteFill, styles.dim]} />
            </Animated.View>
          </Pressable>
          {stack.panels.map(({ key, height, data: { data, progress } }, level) => {
            const back = () => popTo(level)
            const prev = stack.panels[level - 1]?.data.data ?? null
            return (
              <PanelFrame
                key={key}
                progress={progress}
                above={stack.panels[level + 1]?.data.progress}
                shift={panelShift(level, Math.max(standing, level + 1))}
                overhang={panelShift(level, level + 1)}
                travel={travel}
                measured={height > 0}
                open={level < standing}
                onTop={still && level === depth - 1}
                scrolls={fits[level]!.scrolls}
                bodyDrags={!fits[level]!.scrolls && !props.scrollsItself?.(data)}
                bottomPadding={frame.bottomPadding}
                onHeight={(height) => change((stack) => measure(stack, key, height))}
                onBackHere={() => popTo(level + 1)}
                onDismiss={back}
              >
                {props.renderPanel(data, { prev, back })}
              </PanelFrame>
            )
          })}
        </View>
      )}
    </View>
  )
}

/** Moves the sheet to a height; without one it takes that of its own content. */
function useSheetHeight(target: number | null, natural: number) {
  const height = useSharedValue(-1)
  useEffect(() => {
    if (target === null) return height.set(-1)
    if (height.get() < 0) height.set(natural)
    height.set(withTiming(target, HEIGHT_MOTION))
  }, [target, natural, height])
  return useAnimatedStyle(() => ({ height: height.get() < 0 ? 'auto' : height.get() }))
}

const useStyles = makeStyles((palette) => ({
  card: { marginTop: -SHEET_PADDING, marginHorizontal: -SHEET_PADDING },
  clipped: { overflow: 'hidden' },
  rootScroller: { flexGrow: 0, flexShrink: 0 },
  root: { paddingTop: SHEET_PADDING, paddingHorizontal: SHEET_PADDING },
  layer: { position: 'absolute', top: 0, left: 0, right: 0, overflow: 'hidden' },
  corners: { borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  lowerCorners: { borderBottomLeftRadius: 20, borderBottomRightRadius: 20 },
  row: {
    justifyContent: 'center',
    height: PANEL_ROW,
    paddingHorizontal: SHEET_PADDING,
    backgroundColor: palette.card,
  },
  dim: { opacity: 0.45, backgroundColor: palette.bg },
}))
