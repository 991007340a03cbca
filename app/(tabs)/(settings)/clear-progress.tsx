import { ComingScreen } from '@/screens/ComingScreen'

export default function ClearProgressScreen() {
  return <ComingScreen title="Clear Progress" />
}
