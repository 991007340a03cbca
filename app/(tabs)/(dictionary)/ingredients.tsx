import { INGREDIENTS_PAGE } from '@/lib/topics/pages/ingredients'
import { IngredientCard } from '@/screens/topics/cards'
import { TopicListScreen } from '@/screens/topics/TopicListScreen'

export default function IngredientsScreen() {
  return <TopicListScreen topic="ingredient" page={INGREDIENTS_PAGE} Card={IngredientCard} side="food" />
}
