import { AppState } from 'react-native'

/** Whether the user sees the app. */
export const isAppActive = (): boolean => !/^(inactive|background)$/.test(AppState.currentState)

/** Calls `listener` whenever the app comes back into view. Returns how to stop that. */
export function onAppActive(listener: () => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') listener()
  })
  return () => subscription.remove()
}
