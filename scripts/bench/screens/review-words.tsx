import { YourWords } from '@/screens/flashcards/words/YourWords'

export default function Words() {
  return <YourWords />
}
