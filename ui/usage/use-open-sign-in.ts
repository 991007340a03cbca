import { crossTabNavigate, useTabsNavigation } from '@/lib/navigation/cross-tab'

/** Opens the page for signing in, from any tab. */
export function useOpenSignIn(): () => void {
  const tabs = useTabsNavigation()
  return () => crossTabNavigate(tabs, { tabName: '(settings)', screen: 'auth' })
}
