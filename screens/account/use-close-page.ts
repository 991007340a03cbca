import { useNavigation, useRoute } from 'expo-router'
import { StackActions } from 'expo-router/react-navigation'

/**
 * Takes this page away, and shows the page called `next` in its place if there is one. Answers of the server can take
 * their time: by then the user may be on another page or tab, which stays.
 */
export function useClosePage() {
  const navigation = useNavigation()
  const { key } = useRoute()
  return (next?: string) => {
    const action = next ? StackActions.replace(next) : StackActions.pop()
    navigation.dispatch({ ...action, source: key, target: navigation.getState()?.key })
  }
}
