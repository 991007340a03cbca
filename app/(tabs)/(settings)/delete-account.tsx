import { ComingScreen } from '@/screens/ComingScreen'

export default function DeleteAccountScreen() {
  return <ComingScreen title="Delete Account" />
}
