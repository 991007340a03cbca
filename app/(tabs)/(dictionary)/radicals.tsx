import { ComingScreen } from '@/screens/ComingScreen'

export default function RadicalsScreen() {
  return <ComingScreen title="Kangxi radicals" />
}
