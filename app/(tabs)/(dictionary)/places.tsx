import { ComingScreen } from '@/screens/ComingScreen'

export default function PlacesScreen() {
  return <ComingScreen title="Places" />
}
