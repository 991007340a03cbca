import { ComingScreen } from '@/screens/ComingScreen'

export default function ChangeEmailScreen() {
  return <ComingScreen title="Change Email" />
}
