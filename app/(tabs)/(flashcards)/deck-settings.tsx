import { useLocalSearchParams } from 'expo-router'
import { DeckSettings } from '@/screens/flashcards/deck/DeckSettings'

export default function DeckSettingsScreen() {
  const { deckId } = useLocalSearchParams<{ deckId?: string }>()
  return deckId && <DeckSettings key={deckId} deckId={deckId} />
}
