import { setStyle } from 'expo-navigation-bar'
import * as SplashScreen from 'expo-splash-screen'
import { setBackgroundColorAsync } from 'expo-system-ui'
import { Platform } from 'react-native'

const SPLASH_FADE_MS = 200

/** Keeps the splash screen up until `hideSplash`. */
export function holdSplash(): void {
  void SplashScreen.preventAutoHideAsync()
  SplashScreen.setOptions({ duration: SPLASH_FADE_MS, fade: true })
}

export const hideSplash = (): Promise<void> => SplashScreen.hideAsync()

export async function setWindowBackground(color: string): Promise<void> {
  await setBackgroundColorAsync(color)
}

/** The system's buttons at the lower edge of Android's screens. */
export function setNavigationBarButtons(color: 'light' | 'dark'): void {
  if (Platform.OS === 'android') setStyle(color)
}
