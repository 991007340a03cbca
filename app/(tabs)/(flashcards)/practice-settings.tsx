import { ComingScreen } from '@/screens/ComingScreen'

export default function PracticeSettingsScreen() {
  return <ComingScreen title="Card style" />
}
