import { useLocalSearchParams } from 'expo-router'
import { DeckDetail } from '@/screens/flashcards/deck/DeckDetail'

export default function DeckDetailScreen() {
  const { deckId } = useLocalSearchParams<{ deckId?: string }>()
  return deckId && <DeckDetail key={deckId} deckId={deckId} />
}
