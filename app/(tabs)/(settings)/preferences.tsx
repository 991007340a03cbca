import { ComingScreen } from '@/screens/ComingScreen'

export default function PreferencesScreen() {
  return <ComingScreen title="Preferences" />
}
