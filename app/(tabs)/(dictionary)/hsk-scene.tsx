import { ComingScreen } from '@/screens/ComingScreen'

export default function HskSceneScreen() {
  return <ComingScreen title="HSK scene" />
}
