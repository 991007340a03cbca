import { useLocalSearchParams } from 'expo-router'
import { DeckDetail } from '@/screens/flashcards/deck/DeckDetail'

export default function Deck() {
  return <DeckDetail deckId={useLocalSearchParams<{ deckId: string }>().deckId} />
}
