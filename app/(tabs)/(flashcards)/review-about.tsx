import { ReviewAbout } from '@/screens/flashcards/review/ReviewAbout'

export default function ReviewAboutScreen() {
  return <ReviewAbout />
}
