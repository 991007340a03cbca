/**
 * Every order in which words can be listed: its name in the menus, and what the database sorts by. Which of them a
 * list offers stands in `lib/browse/sort.ts`.
 */
const COMMON_SORTS = {
  pinyin: { label: 'Pinyin A–Z', sql: 'pinyin_plain, id' },
  'pinyin-desc': { label: 'Pinyin Z–A', sql: 'pinyin_plain DESC, id' },
  frequency: { label: 'Most common', sql: 'frequency ASC NULLS LAST, id' },
  'frequency-desc': { label: 'Least common', sql: 'COALESCE(frequency, 0) DESC, id' },
}

export const WORD_SORTS = {
  ...COMMON_SORTS,
  chars: { label: 'Fewest characters', sql: 'length(simplified), pinyin_plain, id' },
  'chars-desc': { label: 'Most characters', sql: 'length(simplified) DESC, pinyin_plain, id' },
  hsk: { label: 'HSK level', sql: 'hsk IS NULL, hsk, frequency IS NULL, frequency, id' },
  strokes: {
    label: 'Fewest strokes',
    sql: 'stroke_count IS NULL, stroke_count, frequency IS NULL, frequency, id',
  },
}

/** Only the list of characters with several readings knows how many those are. */
export const POLYPHONE_SORTS = {
  ...COMMON_SORTS,
  'readings-desc': { label: 'Most readings', sql: 'readings DESC, pinyin_plain, id' },
  readings: { label: 'Fewest readings', sql: 'readings, pinyin_plain, id' },
}

/** The ORDER BY text for a sort key; by pinyin for one that these lists don't know. */
export const sortSql = (key = 'pinyin'): string => sqlOf(WORD_SORTS, key)
export const polyphoneSortSql = (key: string): string => sqlOf(POLYPHONE_SORTS, key)

const sqlOf = (sorts: typeof COMMON_SORTS, key: string) =>
  (Object.hasOwn(sorts, key) ? sorts[key as keyof typeof sorts] : sorts.pinyin).sql
