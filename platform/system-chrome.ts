import { setStyle } from 'expo-navigation-bar'
import * as SplashScreen from 'expo-splash-screen'
import { setBackgroundColorAsync } from 'expo-system-ui'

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

export function setNavigationBarScheme(scheme: 'light' | 'dark'): void {
  setStyle(scheme)
}
