import { DISHES_PAGE } from '@/lib/topics/pages/dishes'
import { TopicListScreen } from '@/screens/topics/TopicListScreen'

export default function DishesScreen() {
  return <TopicListScreen page={DISHES_PAGE} />
}
