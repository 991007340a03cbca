import { ComingScreen } from '@/screens/ComingScreen'

export default function AuthScreen() {
  return <ComingScreen title="Log In" />
}
