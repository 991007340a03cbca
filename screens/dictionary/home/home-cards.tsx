import { homeLists } from '@/lib/browse/home-lists'
import { BandBadge, CategoryBadge, LevelBadge } from '@/ui/words/ListBadge'
import type { HomeCard } from './HomeCardRow'

export interface HomeCards {
  hsk: HomeCard[]
  categories: HomeCard[]
  frequency: HomeCard[]
}

/** The cards of one screen: drawn when they are first asked for, then the same for as long as it lives. */
export function homeCardsOfScreen(): () => HomeCards {
  let cards: HomeCards | undefined
  return () => (cards ??= drawCards())
}

function drawCards(): HomeCards {
  const { hsk, categories, frequency } = homeLists()
  return {
    hsk: hsk.map((list) => ({ ...list, badge: <LevelBadge level={list.level} /> })),
    categories: categories.map((list) => ({ ...list, badge: <CategoryBadge badge={list.badge} /> })),
    frequency: frequency.map((list) => ({ ...list, badge: <BandBadge label={list.band} /> })),
  }
}
