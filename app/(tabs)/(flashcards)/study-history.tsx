import { ComingScreen } from '@/screens/ComingScreen'

export default function StudyHistoryPageScreen() {
  return <ComingScreen title="Study history" />
}
