import type { BottomTabBarProps, BottomTabNavigationOptions } from 'expo-router/js-tabs'
import { router } from 'expo-router'
import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAuth } from '@/lib/server/auth'
import { resetSettingsStackTo, showTab, useTabsNavigation } from '@/lib/navigation/cross-tab'
import { useTheme } from '@/lib/theme/theme'
import { currentState } from '@/platform/spoken-state'
import { Icon } from '@/ui/Icon'
import { KavloAvatar } from '@/ui/KavloAvatar'
import { RAIL_WIDTH } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'

type RailTabBarProps = Pick<BottomTabBarProps, 'state' | 'navigation'> & {
  descriptors: Record<string, { options: BottomTabNavigationOptions }>
}

/** The tab bar of wide windows: a column at the left, with the account at its foot. */
export function RailTabBar({ state, descriptors, navigation }: RailTabBarProps) {
  const palette = useTheme()
  const styles = useStyles()
  const insets = useSafeAreaInsets()

  const press = (route: (typeof state.routes)[number], shown: boolean) => {
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true })
    if (!shown && !event.defaultPrevented) navigation.navigate(route.name)
  }

  return (
    <View
      role="navigation"
      style={[
        styles.rail,
        {
          width: RAIL_WIDTH + insets.left,
          paddingLeft: insets.left,
          paddingTop: insets.top + 12,
          paddingBottom: insets.bottom + 12,
        },
      ]}
    >
      {state.routes.map((route, index) => {
        const shown = index === state.index
        const { title = route.name, tabBarIcon, tabBarAccessibilityLabel } = descriptors[route.key]!.options
        const color = shown ? palette.accentText : palette.textMuted
        return (
          <RailItem
            key={route.key}
            title={title}
            label={tabBarAccessibilityLabel ?? title}
            color={color}
            selected={shown}
            onPress={() => press(route, shown)}
          >
            {tabBarIcon?.({ focused: shown, color, size: 22 })}
          </RailItem>
        )
      })}
      <View style={styles.space} />
      <AccountItem />
    </View>
  )
}

function AccountItem() {
  const palette = useTheme()
  const tabs = useTabsNavigation()
  const { user, isLoggedIn } = useAuth()
  const title = isLoggedIn ? 'Account' : 'Sign in'

  const open = () => {
    const screen = isLoggedIn ? 'account' : 'auth'
    if (!resetSettingsStackTo(tabs, screen)) router.push(`/${screen}`)
    showTab(tabs, '(settings)')
  }
  return (
    <RailItem title={title} label={title} color={palette.textMuted} onPress={open}>
      {user ? (
        <KavloAvatar user={user} size={34} />
      ) : (
        <Icon name="person-circle-outline" size={26} color={palette.textMuted} />
      )}
    </RailItem>
  )
}

type RailItemProps = {
  title: string
  label: string
  color: string
  selected?: boolean
  onPress: () => void
  children: ReactNode
}

function RailItem({ title, label, color, selected, onPress, children }: RailItemProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={label}
      {...currentState(selected)}
      android_ripple={{ color: palette.ripple, borderless: true }}
      style={({ pressed }) => [styles.item, pressed && styles.pressed]}
    >
      {children}
      <Text numberOfLines={1} allowFontScaling={false} style={[styles.title, { color }]}>
        {title}
      </Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  // Over the side that the screens leave free: in a row with them, it would move them whenever it comes or goes
  rail: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    backgroundColor: palette.card,
    borderRightWidth: 1,
    borderRightColor: palette.cardBorder,
  },
  space: { flex: 1 },
  item: { width: '100%', alignItems: 'center', gap: 3, paddingVertical: 10 },
  pressed: { opacity: 0.6 },
  title: { fontSize: 12, fontWeight: '500' },
}))
