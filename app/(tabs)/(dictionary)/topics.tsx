import { ComingScreen } from '@/screens/ComingScreen'

export default function TopicsScreen() {
  return <ComingScreen title="Topics" />
}
