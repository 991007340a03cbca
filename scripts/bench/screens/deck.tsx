import { DeckDetail } from '@/screens/flashcards/deck/DeckDetail'
import { useParams } from '@/ui/use-params'

export default function Deck() {
  return <DeckDetail deckId={useParams<'deckId'>().deckId!} />
}
