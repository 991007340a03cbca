import { ComingScreen } from '@/screens/ComingScreen'

export default function DictionaryListScreen() {
  return <ComingScreen title="Dictionary" />
}
