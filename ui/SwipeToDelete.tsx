import { useEffect, useRef, useState, type ReactNode } from 'react'
import { Pressable, View, type StyleProp, type ViewStyle } from 'react-native'
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from './Icon'
import { makeStyles } from './make-styles'

type Props = {
  children: ReactNode
  onSwipe: () => void
  /** Whether the confirmation that `onSwipe` opens is there: the row then stays open until it has gone. */
  modalOpen?: boolean
  actionStyle?: StyleProp<ViewStyle>
  actionAccessibilityLabel?: string
  actionIcon?: IconName
  actionTint?: string
}

/** A list row that is swiped to the left for one action. */
export function SwipeToDelete({
  children,
  onSwipe,
  modalOpen,
  actionStyle,
  actionAccessibilityLabel: label,
  actionIcon = 'trash-outline',
  actionTint,
}: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const row = useRef<SwipeableMethods>(null)
  const wasModalOpen = useRef(modalOpen)
  const [focused, setFocused] = useState(false)

  useEffect(() => {
    if (wasModalOpen.current && !modalOpen) row.current?.close()
    wasModalOpen.current = modalOpen
  }, [modalOpen])

  const tint = actionTint ?? palette.danger
  const wash = /^#[0-9a-f]{6}$/i.test(tint) ? `${tint}1a` : palette.tint('danger', 0.1)
  const action = (
    <View style={[styles.face, { backgroundColor: wash }]}>
      <Icon name={actionIcon} size={20} color={tint} />
    </View>
  )
  return (
    <View>
      <Swipeable
        ref={row}
        friction={2}
        overshootFriction={8}
        rightThreshold={60}
        renderRightActions={() => <View style={[styles.action, actionStyle]}>{action}</View>}
        onSwipeableWillOpen={() => {
          if (modalOpen === undefined) row.current?.close()
          onSwipe()
        }}
      >
        {children}
      </Swipeable>
      {label && (
        // Keyboards and screen readers can't swipe: they find the action after the row
        <Pressable
          role="button"
          aria-label={label}
          onPress={onSwipe}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          style={focused ? [styles.action, styles.overRow, actionStyle] : styles.outOfSight}
        >
          {focused && action}
        </Pressable>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  action: { width: 80, marginLeft: 8, marginRight: 12, marginBottom: 8 },
  face: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  overRow: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    borderRadius: 12,
    backgroundColor: palette.bg,
  },
  outOfSight: { position: 'absolute', right: 0, bottom: 0, width: 1, height: 1, overflow: 'hidden' },
}))
