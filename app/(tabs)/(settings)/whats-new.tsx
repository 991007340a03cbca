import { ComingScreen } from '@/screens/ComingScreen'

export default function WhatsNewScreen() {
  return <ComingScreen title="What's New" />
}
