import { ComingScreen } from '@/screens/ComingScreen'

export default function ReviewWordsScreen() {
  return <ComingScreen title="Words in review" />
}
