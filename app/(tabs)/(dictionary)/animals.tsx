import { ANIMALS_PAGE } from '@/lib/topics/animals-page'
import { TopicListScreen } from '@/screens/topics/TopicListScreen'

export default function AnimalsScreen() {
  return <TopicListScreen page={ANIMALS_PAGE} />
}
