import { useCrossTabMountSignal } from '@/lib/navigation/cross-tab'
import { LearnHome } from '@/screens/flashcards/learn/LearnHome'

export default function LearnScreen() {
  useCrossTabMountSignal('learn')
  return <LearnHome />
}
