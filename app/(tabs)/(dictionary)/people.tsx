import { ComingScreen } from '@/screens/ComingScreen'

export default function PeopleScreen() {
  return <ComingScreen title="People" />
}
