import { PLACES_PAGE } from '@/lib/topics/pages/places'
import { PlaceCard } from '@/screens/topics/cards'
import { TopicListScreen } from '@/screens/topics/TopicListScreen'

export default function PlacesScreen() {
  return <TopicListScreen topic="place" page={PLACES_PAGE} Card={PlaceCard} />
}
