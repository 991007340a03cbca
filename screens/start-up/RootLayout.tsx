import Ionicons from '@expo/vector-icons/Ionicons'
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import * as Font from 'expo-font'
import { Stack, ThemeProvider, type Theme } from 'expo-router'
import { StatusBar } from 'expo-status-bar'
import { useEffect, useState } from 'react'
import { AppState, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { touchEnded, touchStarted } from '@/lib/map/activity'
import { startBackgroundWork, type AppState as AppStateName } from '@/lib/start-up/background-work'
import { devWarn, errorMessage } from '@/lib/dev-log'
import { installNumberLocale } from '@/lib/start-up/number-locale'
import { reportStorageProblems } from '@/lib/database/storage-problems'
import { prepareApp, type SetUp } from '@/lib/start-up/prepare-app'
import { palettes, type Palette } from '@/lib/theme/palettes'
import { currentPalette, useTheme } from '@/lib/theme/theme'
import { loadDatabaseEngine } from '@/platform/database'
import { installPresses } from '@/platform/presses'
import { hideSplash, holdSplash } from '@/platform/system-chrome'
import { MapOpening } from '@/ui/map/MapOpening'
import { AppAlertProvider } from '@/ui/sheets/AppAlertProvider'
import { BubbleLayer } from '@/ui/BubbleLayer'
import { FontScaleProvider } from '@/ui/font-scale'
import { WindowInsetsProvider } from '@/ui/layout'
import { MotionChoice } from '@/ui/use-reduced-motion'
import { NoticeScreen, type Notice } from './NoticeScreen'
import { usePreloadedTabs } from './preload-tabs'
import { RestoreCurtain } from './RestoreCurtain'
import { RoutePersistence } from './RoutePersistence'
import { SetUpScreen } from './SetUpScreen'
import { paintWindow, useOrientationPolicy, useSystemChrome } from './system-chrome'

const LATEST_LIFT_MS = 800

const navigationThemes = { dark: navThemeFor(palettes.dark), light: navThemeFor(palettes.light) }

/** A mouse comes as a pointer. */
const TOUCHES = {
  onTouchStart: touchStarted,
  onTouchEnd: touchEnded,
  onTouchCancel: touchEnded,
  onPointerDown: touchStarted,
  onPointerUp: touchEnded,
  onPointerCancel: touchEnded,
}

installNumberLocale()
installPresses()
holdSplash()
paintWindow(currentPalette())

/** Two tabs would overwrite each other's data, so the second one waits. */
const OPEN_ELSEWHERE: Notice = {
  title: 'kavlo is already open',
  text: 'Go on in the other tab, or close it: this one then opens by itself.',
}

export function RootLayout() {
  const { ready, setUp, notice } = useStartUp()
  useSystemChrome(useTheme())
  useOrientationPolicy()

  if (ready) return <AppTree />
  if (notice) return <NoticeScreen {...notice} />
  // Until there is something to tell, the splash screen stays in view
  return setUp ? <SetUpScreen {...setUp} /> : null
}

function AppTree() {
  const palette = useTheme()
  const [laidOut, setLaidOut] = useState(false)
  const [lifted, setLifted] = useState(false)
  useBackgroundWork()
  usePreloadedTabs()

  useEffect(() => {
    const timer = setTimeout(() => setLifted(true), LATEST_LIFT_MS)
    return () => clearTimeout(timer)
  }, [])
  useEffect(() => {
    if (laidOut && lifted) {
      hideSplash().catch((error) => devWarn('Splash hide failed', error))
    }
  }, [laidOut, lifted])

  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <WindowInsetsProvider>
          <ThemeProvider value={navigationThemes[palette.scheme]}>
            <FontScaleProvider>
              <View {...TOUCHES} style={{ flex: 1 }} onLayout={() => setLaidOut(true)}>
                <StatusBar style={palette.barStyle} />
                <BubbleLayer>
                  <Stack
                    screenOptions={{ headerShown: false, contentStyle: { backgroundColor: palette.bg } }}
                  />
                </BubbleLayer>
                <RoutePersistence onSettled={() => setLifted(true)} />
                <MapOpening />
                <MotionChoice />
                <AppAlertProvider />
                <RestoreCurtain lifted={lifted} />
              </View>
            </FontScaleProvider>
          </ThemeProvider>
        </WindowInsetsProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  )
}

/** A browser's back button can build the layout anew, in an app that has long started. */
let hasStarted = false

function useStartUp() {
  const [ready, setReady] = useState(hasStarted)
  const [setUp, setSetUp] = useState<SetUp>()
  const [notice, setNotice] = useState<Notice>()

  useEffect(() => {
    if (hasStarted) return
    const loadIcons = () => Font.loadAsync({ ...Ionicons.font, ...MaterialCommunityIcons.font })
    const show = (next: SetUp) => {
      setSetUp(next)
      if (next.progress) hideSplash().catch(() => {})
    }
    const tell = (next: Notice) => {
      setNotice(next)
      hideSplash().catch(() => {})
    }
    reportStorageProblems()
    loadDatabaseEngine(() => tell(OPEN_ELSEWHERE))
      .then(() => setNotice(undefined))
      .then(() => prepareApp(show, loadIcons))
      .then(() => {
        hasStarted = true
        setReady(true)
      })
      .catch((error) =>
        tell({ title: "kavlo couldn't start", text: `${errorMessage(error)}. Please open it again.` }),
      )
  }, [])
  return { ready, setUp, notice }
}

function useBackgroundWork() {
  useEffect(() => {
    const work = startBackgroundWork(AppState.currentState as AppStateName)
    const subscription = AppState.addEventListener('change', (state) =>
      work.appStateChanged(state as AppStateName),
    )
    return () => {
      work.stop()
      subscription.remove()
    }
  }, [])
}

function navThemeFor(palette: Palette): Theme {
  const font = (fontWeight: '400' | '500' | '700' | '900') => ({ fontFamily: 'System', fontWeight })
  return {
    dark: palette.scheme === 'dark',
    colors: {
      primary: palette.accent,
      background: palette.bg,
      card: palette.card,
      text: palette.text,
      border: palette.cardBorder,
      notification: palette.accent,
    },
    fonts: { regular: font('400'), medium: font('500'), bold: font('700'), heavy: font('900') },
  }
}
