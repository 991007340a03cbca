import { ReviewWords } from '@/screens/flashcards/words/ReviewWords'
import { useParams } from '@/ui/use-params'

export default function ReviewWordsScreen() {
  return <ReviewWords params={useParams()} />
}
