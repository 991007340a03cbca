import { PLACES_PAGE } from '@/lib/topics/pages/places'
import { TopicListScreen } from '@/screens/topics/TopicListScreen'

export default function PlacesScreen() {
  return <TopicListScreen page={PLACES_PAGE} />
}
