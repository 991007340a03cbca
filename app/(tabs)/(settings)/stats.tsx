import { ComingScreen } from '@/screens/ComingScreen'

export default function StatsScreen() {
  return <ComingScreen title="Stats" />
}
