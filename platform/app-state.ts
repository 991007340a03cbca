import { AppState } from 'react-native'

/** Whether the user sees the app. */
export const isAppActive = (): boolean => !/^(inactive|background)$/.test(AppState.currentState)

/** Calls `listener` whenever the app comes back into view. */
export function onAppActive(listener: () => void): void {
  AppState.addEventListener('change', (state) => {
    if (state === 'active') listener()
  })
}
