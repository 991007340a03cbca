import { useRef, type ReactNode } from 'react'
import { Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { useFocusOnOpened } from '@/platform/focus'
import { Icon, type IconName } from './Icon'
import { PANE_MASTER_WIDTH } from './layout'
import { makeStyles } from './make-styles'

type Props = {
  enabled: boolean
  detail: ReactNode
  /** How many pages deep the detail is. */
  depth?: number
  children: ReactNode
}

/** A list with what was chosen from it beside it; the list alone where `enabled` is false. */
export function MasterDetail({ enabled, detail, depth = 0, children }: Props) {
  const styles = useStyles()
  const area = useRef<View>(null)
  useFocusOnOpened(area, enabled ? depth : 0)
  return (
    <View style={styles.columns}>
      <View style={enabled ? styles.master : styles.detail}>{children}</View>
      {enabled && (
        <View ref={area} style={styles.detail}>
          {detail}
        </View>
      )}
    </View>
  )
}

/** Stands in the detail's place while nothing is chosen. */
export function PaneEmpty({ icon, label }: { icon: IconName; label: string }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.empty}>
      <Icon name={icon} size={40} color={palette.textFaint} />
      <Text style={styles.label}>{label}</Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  columns: { flex: 1, flexDirection: 'row' },
  master: { width: PANE_MASTER_WIDTH, borderRightWidth: 1, borderRightColor: palette.divider },
  detail: { flex: 1 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10 },
  label: { fontSize: 14, color: palette.textMuted },
}))
