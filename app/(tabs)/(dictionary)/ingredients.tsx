import { INGREDIENTS_PAGE } from '@/lib/topics/pages/ingredients'
import { TopicListScreen } from '@/screens/topics/TopicListScreen'

export default function IngredientsScreen() {
  return <TopicListScreen page={INGREDIENTS_PAGE} />
}
