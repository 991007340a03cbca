import { openPlaceMap, showMap, type MapOpenSource } from '@/lib/map/opening'
import { crossTabNavigate, isShownTab, useTabsNavigation } from '@/lib/navigation/cross-tab'

/** Opens the map from a card: over the page where the card was, or from another tab in the dictionary's. */
export function useOpenMap() {
  const tabs = useTabsNavigation()
  return (place: string, source: MapOpenSource) =>
    openPlaceMap(place, source, (params) => {
      const tabName = '(dictionary)'
      if (isShownTab(tabs, tabName)) showMap(params)
      else crossTabNavigate(tabs, { tabName, screen: 'map', params, readyDelayMs: 150 })
    })
}
