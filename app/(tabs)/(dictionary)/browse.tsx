import { ComingScreen } from '@/screens/ComingScreen'

export default function BrowseScreen() {
  return <ComingScreen title="Words" />
}
