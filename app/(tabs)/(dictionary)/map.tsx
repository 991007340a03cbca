import { ComingScreen } from '@/screens/ComingScreen'

export default function MapScreen() {
  return <ComingScreen title="World map" />
}
