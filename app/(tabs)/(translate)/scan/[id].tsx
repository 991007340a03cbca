import { ComingScreen } from '@/screens/ComingScreen'

export default function ScanScreen() {
  return <ComingScreen title="Photo scan" />
}
