import { ComingScreen } from '@/screens/ComingScreen'

export default function HskSentencesScreen() {
  return <ComingScreen title="HSK sentences" />
}
