import { ComingScreen } from '@/screens/ComingScreen'

export default function HskCharactersScreen() {
  return <ComingScreen title="HSK characters" />
}
