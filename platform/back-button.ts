import { BackHandler } from 'react-native'

/** The latest handler is asked first; one that returns true keeps the press from the others. */
export function onBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}

/** For a handler that leaves a page. */
export const afterBackPress = (leave: () => void): void => leave()
