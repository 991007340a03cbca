import { useMemo, useState } from 'react'
import type { SearchResult } from '@/lib/dictionary/entry'
import { dishItems } from '@/lib/topics/related-items'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { Section } from '../Section'
import { RelatedTile, TILE_GAP } from './tiles'

const TILE_WIDTH = 120

type Props = {
  title: string
  /** By their entry ids. */
  dishes: readonly string[]
  onNavigate: (word: SearchResult) => void
}

/** More than any page is wide. Flour goes into a hundred dishes, which would hold up its page. */
const STEP = 12

/** All dishes that belong to a word, in a row to scroll through. */
export function DishStrip({ title, dishes, onNavigate }: Props) {
  const [drawn, setDrawn] = useState(STEP)
  const items = useMemo(() => dishItems(dishes.slice(0, drawn)), [dishes, drawn])
  if (items.length === 0) return null
  return (
    <Section title={title}>
      <FadingScrollView
        onNearEnd={() => drawn < dishes.length && setDrawn(drawn + STEP)}
        contentContainerStyle={{ gap: TILE_GAP }}
      >
        {items.map((item) => (
          <RelatedTile key={item.word.id} item={item} width={TILE_WIDTH} onNavigate={onNavigate} />
        ))}
      </FadingScrollView>
    </Section>
  )
}
