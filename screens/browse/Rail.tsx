import type { ReactNode } from 'react'
import { View } from 'react-native'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { focusedContent } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  /** It stands at the top while the page goes by beneath: a line parts them. */
  pinned: boolean
  /** At the right end, always in view. */
  end?: ReactNode
  height?: number
  children?: ReactNode
}

/** The controls of a list, side by side. */
export function Rail({ pinned, end, height, children }: Props) {
  const styles = useStyles()
  return (
    <View style={[styles.rail, { height }, pinned && styles.pinned]}>
      <View style={styles.content}>
        <FadingScrollView style={styles.scroller} contentContainerStyle={styles.controls}>
          {children}
        </FadingScrollView>
        {end && <View style={styles.end}>{end}</View>}
      </View>
    </View>
  )
}

export const RailDivider = () => <View style={useStyles().divider} />

const useStyles = makeStyles((palette) => ({
  rail: { borderBottomWidth: 1, borderBottomColor: 'transparent', backgroundColor: palette.bg },
  pinned: { borderBottomColor: palette.divider },
  content: { ...focusedContent, flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  scroller: { flex: 1 },
  controls: { alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  end: { paddingRight: 16 },
  divider: { width: 1, height: 20, backgroundColor: palette.divider },
}))
