import type { ReactNode } from 'react'
import { View, type ScrollView } from 'react-native'
import Animated, { type AnimatedRef } from 'react-native-reanimated'
import { focusedContent } from './layout'
import { makeStyles } from './make-styles'
import { PageHeader } from './PageHeader'
import { useKeyboardRoom } from './use-keyboard-room'

type Props = Pick<Parameters<typeof PageHeader>[0], 'title' | 'beside' | 'onBack'> & {
  /** At the right of the header. */
  right?: ReactNode
  /** Between the parts of the page. */
  gap?: number
  /** For a list on the page whose rows can be dragged. */
  scrollRef?: AnimatedRef<ScrollView>
  /** Nothing on it takes the focus, so the page does: the keyboard scrolls it. */
  isText?: boolean
  children: ReactNode
}

/** A page that scrolls as a whole, also what the keyboard would cover. A press on a button works while that is open. */
export function ScrollPage({ right, gap = 16, scrollRef, isText, children, ...header }: Props) {
  const styles = useStyles()
  const { page, onLayout, room } = useKeyboardRoom()
  return (
    <View ref={page} onLayout={onLayout} style={styles.page}>
      <PageHeader {...header}>{right}</PageHeader>
      <Animated.ScrollView
        ref={scrollRef}
        tabIndex={isText ? 0 : undefined}
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        style={{ marginBottom: room }}
        contentContainerStyle={[styles.content, { gap }]}
      >
        {children}
      </Animated.ScrollView>
    </View>
  )
}

const useStyles = makeStyles(() => ({
  page: { flex: 1 },
  content: { ...focusedContent, padding: 16, paddingBottom: 36 },
}))
