import { ComingScreen } from '@/screens/ComingScreen'

export default function ConnectedAppsScreen() {
  return <ComingScreen title="Connected apps" />
}
