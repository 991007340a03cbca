import { ComingScreen } from '@/screens/ComingScreen'

export default function FestivalsScreen() {
  return <ComingScreen title="Festivals" />
}
