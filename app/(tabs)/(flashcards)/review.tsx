import { ComingScreen } from '@/screens/ComingScreen'

export default function ReviewScreen() {
  return <ComingScreen title="Review" />
}
