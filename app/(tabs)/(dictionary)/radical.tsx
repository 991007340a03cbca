import { ComingScreen } from '@/screens/ComingScreen'

export default function RadicalScreen() {
  return <ComingScreen title="Radical" />
}
