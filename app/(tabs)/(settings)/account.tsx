import { ComingScreen } from '@/screens/ComingScreen'

export default function AccountScreen() {
  return <ComingScreen title="Account" />
}
