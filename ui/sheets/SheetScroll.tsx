import { LinearGradient } from 'expo-linear-gradient'
import { useRef, useState, type ReactNode, type RefObject } from 'react'
import { ScrollView, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { SHEET_PADDING } from './BottomSheetModal'
import { makeStyles } from '@/ui/make-styles'

/** Less than this below the edge is not worth a hint. */
const SLACK = 4

type Props = {
  maxHeight: number
  /** Keeps how far it is scrolled while the sheet is hidden. */
  placeRef?: RefObject<number>
  /** Nothing in it takes the focus, so it does itself: the keyboard scrolls it. */
  isText?: boolean
  children: ReactNode
}

/** The long content of a sheet: it scrolls from edge to edge and fades out where more is to come. */
export function SheetScroll({ maxHeight, placeRef, isText, children }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const [offset, setOffset] = useState(0)
  const [height, setHeight] = useState(0)
  const [contentHeight, setContentHeight] = useState(0)
  const scroller = useRef<ScrollView>(null)
  return (
    <View style={[styles.area, { maxHeight }]}>
      <ScrollView
        ref={scroller}
        tabIndex={isText ? 0 : undefined}
        style={styles.scroller}
        contentContainerStyle={styles.content}
        scrollEventThrottle={32}
        onLayout={(event) => setHeight(event.nativeEvent.layout.height)}
        onContentSizeChange={(_, newHeight) => {
          if (!contentHeight && placeRef?.current)
            scroller.current?.scrollTo({ y: placeRef.current, animated: false })
          setContentHeight(newHeight)
        }}
        onScroll={(event) => {
          const { y } = event.nativeEvent.contentOffset
          setOffset(y)
          if (placeRef) placeRef.current = y
        }}
      >
        {children}
      </ScrollView>
      {offset + height + SLACK < contentHeight && (
        <LinearGradient colors={[`${palette.card}00`, palette.card]} style={styles.fade} />
      )}
    </View>
  )
}

const useStyles = makeStyles(() => ({
  area: { marginHorizontal: -SHEET_PADDING },
  scroller: { flexGrow: 0, flexShrink: 1 },
  content: { paddingTop: 10, paddingBottom: 8, paddingHorizontal: SHEET_PADDING },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 44, pointerEvents: 'none' },
}))
