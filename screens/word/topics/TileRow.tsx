import type { SearchResult } from '@/lib/dictionary/entry'
import type { RelatedItem } from '@/lib/topics/related-items'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { Section } from '../Section'
import { RelatedTile, TILE_GAP } from './tiles'

const TILE_WIDTH = 120

type Props = { title: string; items: readonly RelatedItem[]; onNavigate: (word: SearchResult) => void }

/** All that belongs to a word, in a row to scroll through. */
export const TileRow = ({ title, items, onNavigate }: Props) =>
  items.length > 0 && (
    <Section title={title}>
      <FadingScrollView contentContainerStyle={{ gap: TILE_GAP }}>
        {items.map((item) => (
          <RelatedTile key={item.word.id} item={item} width={TILE_WIDTH} onNavigate={onNavigate} />
        ))}
      </FadingScrollView>
    </Section>
  )
