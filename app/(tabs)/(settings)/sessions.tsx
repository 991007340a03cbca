import { ComingScreen } from '@/screens/ComingScreen'

export default function SessionsScreen() {
  return <ComingScreen title="Active Sessions" />
}
