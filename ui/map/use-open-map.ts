import { crossTabNavigate, useTabsNavigation } from '@/lib/navigation/cross-tab'

/** Opens the map from any tab: in the dictionary tab, like the page of a word. */
export function useOpenMap() {
  const tabs = useTabsNavigation()
  return (place: string) =>
    crossTabNavigate(tabs, {
      tabName: '(dictionary)',
      screen: 'map',
      params: { place },
      readyDelayMs: 150,
    })
}
