import { getDb, type SqlValue } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { tokenizeDefinition } from './definition-words'
import {
  rowToSearchResult,
  type Breakdown,
  type SearchResult,
  type SearchResultRow,
  type Word,
} from './entry'
import { LIGHT_COLUMNS } from './light-rows'
import { lookupWord } from './lookup'
import { stripTones } from './pinyin-keys'

/** The rank that a word without one counts as. */
const UNRANKED = 50_000
const MAX_SEARCHED_MEANINGS = 5
const NEIGHBOUR_RANKS = 500

type Row = SearchResultRow & { breakdown?: string | null }

/** What makes words alike. */
interface Traits {
  chars: Set<string>
  meaningWords: string[]
  sound: string
  level: number
  rank: number
  isName: boolean
}

const traitsOf = ({ simplified, pinyin, definitions, hsk, frequency }: SearchResult): Traits => ({
  chars: new Set(simplified.match(/[\u4E00-\u9FFF]/g)),
  meaningWords: definitions.flatMap(tokenizeDefinition),
  sound: stripTones(pinyin.toLowerCase()),
  level: hsk ?? 0,
  rank: frequency ?? UNRANKED,
  isName: /^[A-Z]/.test(pinyin),
})

/** Words that share characters, meaning or level with a word, the closest first; else words about as common. */
export function getRelatedWords(word: Word, limit = 10): SearchResult[] {
  const target = traitsOf(word)
  const chars = [...target.chars]
  const meanings = [...new Set(target.meaningWords)]
  const soloChar = chars.length === 1 ? chars[0] : undefined
  const columns = soloChar ? `${LIGHT_COLUMNS}, breakdown` : LIGHT_COLUMNS

  const read = (condition: string, values: SqlValue[], order: string) =>
    getDb().all<Row>(
      `SELECT ${columns} FROM dictionary WHERE entry_id = simplified AND ${condition} ORDER BY ${order}`,
      values,
    )
  const holding = (column: string, texts: string[]) => `(${texts.map(() => `${column} LIKE ?`).join(' OR ')})`
  const patterns = (texts: string[]) => texts.map((text) => `%${text}%`)

  const seen = new Set([word.simplified])
  const scored: { entry: SearchResult; score: number }[] = []
  const add = (row: Row) => {
    seen.add(row.simplified)
    const entry = rowToSearchResult(row)
    const sameReading = soloChar && word.pinyin && isReadIn(row.breakdown, soloChar, word.pinyin)
    scored.push({ entry, score: likeness(target, traitsOf(entry)) + (sameReading ? 200 : 0) })
  }
  const offer = (rows: Row[], maxNew = Infinity) => {
    let met = 0
    for (const row of rows) {
      if (seen.has(row.simplified)) continue
      if (!row.vulgar) add(row)
      if (++met >= maxNew) return
    }
  }

  if (chars.length > 0) offer(read(holding('simplified', chars), patterns(chars), 'id LIMIT 200'))
  if (meanings.length > 0) {
    const searched = meanings.slice(0, MAX_SEARCHED_MEANINGS)
    offer(read(holding('definitions', searched), patterns(searched), 'id LIMIT 320'), 100)
  }
  if (word.hsk) offer(read('hsk = ?', [word.hsk], 'frequency IS NULL, frequency LIMIT 280'), 50)
  if (scored.length < limit) {
    const ranks = [Math.max(1, target.rank - NEIGHBOUR_RANKS), target.rank + NEIGHBOUR_RANKS]
    const neighbours = read('vulgar IS NULL AND frequency BETWEEN ? AND ?', ranks, 'id LIMIT 50')
    offer(neighbours, limit + 20 - scored.length)
  }
  return scored
    .sort((a, b) => b.score - a.score)
    .slice(0, limit)
    .map(({ entry }) => entry)
}

const known = new Map<string, SearchResult[]>()

/** The ten closest words, worked out once in a run of the app. A form of a radical has those of the radical. */
export function getCachedRelatedWords(word: Word): SearchResult[] {
  let related = known.get(word.id)
  if (!related) {
    related = getRelatedWords((word.parent && lookupWord(word.parent)) || word)
    known.set(word.id, related)
  }
  return related
}

function likeness(target: Traits, other: Traits): number {
  const sharedChars = [...other.chars].filter((char) => target.chars.has(char)).length
  const sharedMeanings = other.meaningWords.filter((text) => target.meaningWords.includes(text)).length
  let score =
    100 * sharedChars + 20 * Math.min(sharedMeanings, 4) + 5 * sharedStart(target.sound, other.sound)
  if (target.level > 0 && other.level === target.level) score += 50

  score -= 0.001 * Math.abs(other.rank - target.rank)
  score -= Math.min(Math.max(other.rank - 5000, 0) * 0.005, 60)
  const isForBeginner = target.level >= 1 && target.level <= 3
  if (isForBeginner && (other.level === 0 || other.level > 5)) score -= 30
  if (other.isName && !target.isName) score -= 80
  return score
}

/** How many letters two readings begin with alike, up to six. */
function sharedStart(a: string, b: string): number {
  let length = 0
  while (length < 6 && length < a.length && a[length] === b[length]) length++
  return length
}

/** Whether a character is read so in the word that a breakdown takes apart. */
function isReadIn(breakdown: string | null | undefined, char: string, pinyin: string): boolean {
  if (!breakdown) return false
  try {
    const { characters } = JSON.parse(breakdown) as Breakdown
    return characters.some((part) => part.zh === char && part.pinyin === pinyin)
  } catch (error) {
    devWarn('related polyphone bonus parse failed', error)
    return false
  }
}
