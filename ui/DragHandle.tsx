import { View, type ViewProps } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from './Icon'
import { makeStyles } from './make-styles'

type Props = Pick<ViewProps, 'style' | 'onFocus' | 'onBlur'> & {
  label: string
  /** For those who can't drag: moves the row by one, up (-1) or down (1). */
  onMove: (by: -1 | 1) => void
  hasIcon?: boolean
}

/** By which a row of a list is dragged. The list around it knows the gesture. */
export function DragHandle({ label, onMove, hasIcon = true, style, ...props }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const keys = {
    onKeyDown: (event: { key: string; preventDefault: () => void }) => {
      if (event.key !== 'ArrowUp' && event.key !== 'ArrowDown') return
      event.preventDefault()
      onMove(event.key === 'ArrowUp' ? -1 : 1)
    },
  }
  return (
    <View
      accessible
      role="button"
      aria-label={label}
      tabIndex={0}
      accessibilityActions={[
        { name: 'up', label: 'Move up' },
        { name: 'down', label: 'Move down' },
      ]}
      onAccessibilityAction={({ nativeEvent }) => onMove(nativeEvent.actionName === 'up' ? -1 : 1)}
      style={[styles.handle, style]}
      {...props}
      {...keys}
    >
      {hasIcon && <Icon name="reorder-three-outline" size={22} color={palette.textFaint} />}
    </View>
  )
}

const useStyles = makeStyles(() => ({
  // wider than it looks: a finger has to hold it
  handle: { paddingVertical: 11, paddingRight: 12, paddingLeft: 6 },
}))
