import { ComingScreen } from '@/screens/ComingScreen'

export default function IngredientsScreen() {
  return <ComingScreen title="Ingredients" />
}
