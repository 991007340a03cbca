import { ComingScreen } from '@/screens/ComingScreen'

export default function TranslateScreen() {
  return <ComingScreen title="Translate" />
}
