import { DeckSettings } from '@/screens/flashcards/deck/DeckSettings'
import { BlankPage } from '@/ui/BlankPage'
import { useParams } from '@/ui/use-params'

export default function DeckSettingsScreen() {
  const { deckId } = useParams<'deckId'>()
  return deckId ? <DeckSettings key={deckId} deckId={deckId} /> : <BlankPage />
}
