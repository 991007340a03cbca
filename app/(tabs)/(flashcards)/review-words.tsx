import { useLocalSearchParams } from 'expo-router'
import { ReviewWords } from '@/screens/flashcards/words/ReviewWords'

export default function ReviewWordsScreen() {
  return <ReviewWords params={useLocalSearchParams()} />
}
