import { DeckDetail } from '@/screens/flashcards/deck/DeckDetail'
import { BlankPage } from '@/ui/BlankPage'
import { useParams } from '@/ui/use-params'

export default function DeckDetailScreen() {
  const { deckId } = useParams<'deckId'>()
  return deckId ? <DeckDetail key={deckId} deckId={deckId} /> : <BlankPage />
}
