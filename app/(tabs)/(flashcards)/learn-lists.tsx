import { ComingScreen } from '@/screens/ComingScreen'

export default function LearnListsScreen() {
  return <ComingScreen title="Lists to learn" />
}
