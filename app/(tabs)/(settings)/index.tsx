import { ComingScreen } from '@/screens/ComingScreen'

export default function SettingsMainScreen() {
  return <ComingScreen title="Settings" />
}
