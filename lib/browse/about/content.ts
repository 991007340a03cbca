import type { SearchResult } from '@/lib/dictionary/entry'
import type { Token } from '@/lib/dictionary/tokens'
import type { LevelPair } from '@/lib/hsk/browse-list'
import type { CategoryLook } from '@/lib/dictionary/categories'

/** Plain text, or a text whose Chinese words bring their reading. */
export type AboutLine = string | Token[]

export interface AboutContent {
  lede?: AboutLine
  topics: AboutTopic[]
}

export interface AboutTopic {
  title?: string
  body?: AboutLine
  diagram?: DiagramContent
}

export type DiagramContent =
  | { kind: 'levels'; rows: Dimmable<{ level: number; count: number }>[] }
  | { kind: 'bands'; rows: Dimmable<{ label: string; count: number; words: Token[] }>[] }
  | { kind: 'categories'; rows: Dimmable<{ badge: CategoryLook; count: string; line: AboutLine }>[] }
  | { kind: 'topics'; rows: { title: string; total: number; line: string }[] }
  | { kind: 'examples'; rows: { word: SearchResult; pair?: LevelPair }[] }

/** Rows other than that of the list which the reader comes from are dim. */
type Dimmable<Row> = Row & { dim: boolean }
