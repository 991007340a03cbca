import { ComingScreen } from '@/screens/ComingScreen'

export default function ReviewAboutScreen() {
  return <ComingScreen title="About reviewing" />
}
