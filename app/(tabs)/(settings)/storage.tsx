import { ComingScreen } from '@/screens/ComingScreen'

export default function StorageScreen() {
  return <ComingScreen title="Storage & Data" />
}
