import { ComingScreen } from '@/screens/ComingScreen'

export default function SetPasswordScreen() {
  return <ComingScreen title="Set Password" />
}
