import { ComingScreen } from '@/screens/ComingScreen'

export default function LinkedAccountScreen() {
  return <ComingScreen title="Linked account" />
}
