import { pushOnce } from '@/lib/navigation/push-once'
import { useLayoutMode } from '@/ui/layout'
import { PaneEmpty } from '@/ui/MasterDetail'
import { SettingsMenu } from './SettingsMenu'

export function SettingsMainScreen() {
  const { isTwoPane } = useLayoutMode()
  return isTwoPane ? (
    <PaneEmpty icon="settings-outline" label="Select a setting" />
  ) : (
    <SettingsMenu navigate={pushOnce} />
  )
}
