import { ComingScreen } from '@/screens/ComingScreen'

export default function ChangePasswordScreen() {
  return <ComingScreen title="Change Password" />
}
