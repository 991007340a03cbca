import { ReviewHome } from '@/screens/flashcards/review/ReviewHome'

export default function ReviewScreen() {
  return <ReviewHome />
}
