import { ComingScreen } from '@/screens/ComingScreen'

export default function ResetPasswordScreen() {
  return <ComingScreen title="Reset Password" />
}
