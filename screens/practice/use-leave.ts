import { router, useNavigation } from 'expo-router'

const HOME = '/(tabs)/(flashcards)'

/** The ways out of the practice screen. */
export function useLeave() {
  const navigation = useNavigation()
  return {
    leave() {
      // by the screen's own stack, since it may leave while another tab is shown
      if (navigation.canGoBack()) navigation.goBack()
      else router.replace(HOME)
    },
    leaveToHome: () => router.dismissTo(HOME),
  }
}
