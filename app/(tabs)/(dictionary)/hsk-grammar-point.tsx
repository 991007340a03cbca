import { ComingScreen } from '@/screens/ComingScreen'

export default function HskGrammarPointScreen() {
  return <ComingScreen title="Grammar point" />
}
