import { LearnLists } from '@/screens/flashcards/learn/LearnLists'

export default function LearnListsScreen() {
  return <LearnLists />
}
