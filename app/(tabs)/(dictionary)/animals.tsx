import { ANIMALS_PAGE } from '@/lib/topics/pages/animals'
import { TopicListScreen } from '@/screens/topics/TopicListScreen'

export default function AnimalsScreen() {
  return <TopicListScreen page={ANIMALS_PAGE} />
}
