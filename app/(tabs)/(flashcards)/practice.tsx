import { ComingScreen } from '@/screens/ComingScreen'

export default function PracticeScreen() {
  return <ComingScreen title="Practice" />
}
