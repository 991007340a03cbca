import { ComingScreen } from '@/screens/ComingScreen'

export default function DishesScreen() {
  return <ComingScreen title="Dishes" />
}
