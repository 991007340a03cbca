import { ComingScreen } from '@/screens/ComingScreen'

export default function HskGrammarScreen() {
  return <ComingScreen title="HSK grammar" />
}
