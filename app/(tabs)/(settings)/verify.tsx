import { ComingScreen } from '@/screens/ComingScreen'

export default function VerifyScreen() {
  return <ComingScreen title="Verify Email" />
}
