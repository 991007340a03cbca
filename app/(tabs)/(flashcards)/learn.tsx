import { ComingScreen } from '@/screens/ComingScreen'

export default function LearnScreen() {
  return <ComingScreen title="Learn" />
}
