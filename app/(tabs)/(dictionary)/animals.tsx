import { ComingScreen } from '@/screens/ComingScreen'

export default function AnimalsScreen() {
  return <ComingScreen title="Animals" />
}
