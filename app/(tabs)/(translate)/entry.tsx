import { ComingScreen } from '@/screens/ComingScreen'

export default function TranslateEntryScreen() {
  return <ComingScreen title="Word" />
}
