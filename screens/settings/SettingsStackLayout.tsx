import { Stack, usePathname } from 'expo-router'
import { View } from 'react-native'
import { resetSettingsStackTo, useTabsNavigation } from '@/lib/navigation/cross-tab'
import { pushOnce } from '@/lib/navigation/push-once'
import { SETTINGS_MENU_WIDTH, useLayoutMode } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { useStackProps } from '@/screens/tabs/stack-props'
import { SettingsMenu, type MenuPath } from './SettingsMenu'

/** The settings tab. On wide windows its menu stays beside the page that was chosen. */
export function SettingsStackLayout() {
  const styles = useStyles()
  const { isTwoPane } = useLayoutMode()
  const path = usePathname()
  const tabs = useTabsNavigation()

  const show = (chosen: MenuPath) => {
    if (!resetSettingsStackTo(tabs, chosen.slice(1))) pushOnce(chosen)
  }
  return (
    <View style={styles.columns}>
      {isTwoPane && (
        <View style={styles.menu}>
          <SettingsMenu navigate={show} activePath={path} showAccountButton={false} />
        </View>
      )}
      <View style={styles.page}>
        <Stack {...useStackProps()} />
      </View>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  columns: { flex: 1, flexDirection: 'row', backgroundColor: palette.bg },
  menu: { width: SETTINGS_MENU_WIDTH, borderRightWidth: 1, borderRightColor: palette.divider },
  page: { flex: 1 },
}))
