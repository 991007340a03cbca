import { ComingScreen } from '@/screens/ComingScreen'

export default function WordDetailScreen() {
  return <ComingScreen title="Word" />
}
