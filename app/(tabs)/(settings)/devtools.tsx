import { ComingScreen } from '@/screens/ComingScreen'

export default function DevToolsScreen() {
  return <ComingScreen title="Dev Tools" />
}
