import { ComingScreen } from '@/screens/ComingScreen'

export default function DeckSettingsScreen() {
  return <ComingScreen title="Deck settings" />
}
