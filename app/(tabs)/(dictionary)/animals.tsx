import { ANIMALS_PAGE } from '@/lib/topics/pages/animals'
import { AnimalCard } from '@/screens/topics/cards'
import { TopicListScreen } from '@/screens/topics/TopicListScreen'

export default function AnimalsScreen() {
  return <TopicListScreen topic="animal" page={ANIMALS_PAGE} Card={AnimalCard} />
}
