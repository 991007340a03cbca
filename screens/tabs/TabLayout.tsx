import { useIsFocused } from 'expo-router'
import { Tabs } from 'expo-router/js-tabs'
import { getFocusedRouteNameFromRoute } from 'expo-router/react-navigation'
import type { ReactNode } from 'react'
import { Text, useWindowDimensions, type ColorValue, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useMapOpen } from '@/lib/map/map-state'
import { resetDictionary, useTabsNavigation, type TabsNavigation } from '@/lib/navigation/cross-tab'
import { useSearchPadOpen } from '@/lib/search/pads'
import { useTheme } from '@/lib/theme/theme'
import { Inert } from '@/platform/inert'
import { Icon } from '@/ui/Icon'
import { useLayoutMode, useScreenMargins } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { RailTabBar } from './RailTabBar'

const BAR_HEIGHT = 56
/** A phone held sideways has less: there the cards of a round need the bar's place. */
const ROUND_HEIGHT = 480
const TABS = [
  { name: '(dictionary)', title: 'Dictionary', icon: 'book-outline' },
  { name: '(translate)', title: 'Translate', icon: 'language-outline' },
  { name: '(flashcards)', title: 'Flashcards', icon: 'albums-outline' },
  { name: '(settings)', title: 'Settings', icon: 'settings-outline' },
] as const

/** The tabs lie on top of each other: in a browser the keyboard would walk through the covered ones too. */
const outOfReach = { visibility: 'hidden' } as ViewStyle

/** Hiding isn't enough: what fades in within a covered tab makes itself visible again. */
function TabScreen({ children }: { children: ReactNode }) {
  return (
    <Inert on={!useIsFocused()} style={{ flex: 1 }}>
      {children}
    </Inert>
  )
}

export function TabLayout() {
  const palette = useTheme()
  const styles = useStyles()
  const insets = useSafeAreaInsets()
  const { isWide } = useLayoutMode()
  const isLow = useWindowDimensions().height < ROUND_HEIGHT
  const margins = useScreenMargins()
  const padOpen = useSearchPadOpen()
  const mapOpen = useMapOpen()
  const tabs = useTabsNavigation()

  const belowItems = Math.max(insets.bottom, 6)
  const bar = [
    styles.bar,
    { height: BAR_HEIGHT + belowItems, paddingBottom: belowItems + 4 },
    (padOpen || mapOpen) && styles.hidden,
  ]
  const scene = {
    backgroundColor: palette.bg,
    paddingRight: margins.right,
    paddingLeft: margins.left,
    paddingBottom: margins.bottom,
  }

  return (
    <Tabs
      // The rail comes first for the keyboard. As the navigator's own bar it would push the screens to another place in
      // the page whenever it comes, and browsers scroll what is moved back to its top.
      layout={({ children, ...bar }) => (
        <>
          {isWide && <RailTabBar {...bar} />}
          {children}
        </>
      )}
      tabBar={isWide ? () => null : undefined}
      screenLayout={({ children }) => <TabScreen>{children}</TabScreen>}
      screenOptions={({ navigation, route }) => ({
        headerShown: false,
        lazy: true,
        freezeOnBlur: false,
        tabBarHideOnKeyboard: true,
        tabBarStyle: [bar, isLow && getFocusedRouteNameFromRoute(route) === 'practice' && styles.hidden],
        tabBarIconStyle: styles.icon,
        tabBarActiveTintColor: palette.accentText,
        tabBarInactiveTintColor: palette.textMuted,
        sceneStyle: [scene, !navigation.isFocused() && outOfReach],
      })}
    >
      {TABS.map(({ name, title, icon }) => (
        <Tabs.Screen
          key={name}
          name={name}
          options={{
            title,
            tabBarIcon: ({ color }) => <Icon name={icon} size={22} color={color} />,
            tabBarLabel: ({ color }) => <TabLabel title={title} color={color} />,
          }}
          listeners={
            name === '(dictionary)' ? { tabPress: (event) => pressDictionary(tabs, event) } : undefined
          }
        />
      ))}
    </Tabs>
  )
}

/** A press on the tab that is already shown goes back to an empty search. */
function pressDictionary(tabs: TabsNavigation, event: { preventDefault(): void }): void {
  const state = tabs.getState()
  if (state?.routes[state.index ?? 0]?.name !== '(dictionary)') return
  event.preventDefault()
  resetDictionary(tabs)
}

function TabLabel({ title, color }: { title: string; color: ColorValue }) {
  const styles = useStyles()
  return (
    <Text numberOfLines={1} maxFontSizeMultiplier={1.15} style={[styles.label, { color }]}>
      {title}
    </Text>
  )
}

const useStyles = makeStyles((palette) => ({
  bar: {
    paddingTop: 4,
    backgroundColor: palette.card,
    borderTopWidth: 1,
    borderTopColor: palette.cardBorder,
    elevation: 0,
    shadowOpacity: 0,
  },
  hidden: { display: 'none' },
  icon: { height: 24, marginBottom: -2 },
  label: { fontSize: 12, lineHeight: 16, fontWeight: '500', textAlign: 'center' },
}))
