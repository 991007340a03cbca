import { ComingScreen } from '@/screens/ComingScreen'

export default function HskScreen() {
  return <ComingScreen title="HSK" />
}
