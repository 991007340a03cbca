import { useCallback } from 'react'
import { useMapsOfLookedAt } from '@/lib/map/ahead'
import { PLACES_PAGE } from '@/lib/topics/pages/places'
import type { Place } from '@/lib/topics/places'
import type { Listed } from '@/lib/topics/topic-page'
import { PlaceCard } from './cards'
import { TopicListScreen } from './TopicListScreen'

/** A map takes longer to draw than a photo to load. */
const LONG_LOOK = { percent: 50, ms: 500 }

export function PlacesScreen() {
  const lookAt = useMapsOfLookedAt()
  return (
    <TopicListScreen
      topic="place"
      page={PLACES_PAGE}
      Card={PlaceCard}
      look={LONG_LOOK}
      onLookedAt={useCallback(({ item }: Listed<Place>) => lookAt(item.entry), [lookAt])}
    />
  )
}
