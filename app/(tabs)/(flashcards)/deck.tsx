import { ComingScreen } from '@/screens/ComingScreen'

export default function DeckDetailScreen() {
  return <ComingScreen title="Deck" />
}
