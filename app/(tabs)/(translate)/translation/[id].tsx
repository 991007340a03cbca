import { ComingScreen } from '@/screens/ComingScreen'

export default function TranslationScreen() {
  return <ComingScreen title="Translation" />
}
