import { ComingScreen } from '@/screens/ComingScreen'

export default function FlashcardsMainScreen() {
  return <ComingScreen title="Flashcards" />
}
