import type { ReactNode } from 'react'
import { View, type ScrollView } from 'react-native'
import Animated, { type AnimatedRef } from 'react-native-reanimated'
import { focusedContent } from './layout'
import { makeStyles } from './make-styles'
import { PageHeader } from './PageHeader'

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

/** A page that scrolls as a whole. A press on a button works while the keyboard is open. */
export function ScrollPage({ right, gap = 16, scrollRef, isText, children, ...header }: Props) {
  const styles = useStyles()
  return (
    <View style={styles.page}>
      <PageHeader {...header}>{right}</PageHeader>
      <Animated.ScrollView
        ref={scrollRef}
        tabIndex={isText ? 0 : undefined}
        keyboardShouldPersistTaps="handled"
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
