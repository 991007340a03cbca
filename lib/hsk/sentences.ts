import { getDb } from '@/lib/database/connection'
import { nextTick } from '@/lib/database/next-tick'
import { devWarn } from '@/lib/dev-log'
import type { WordExample } from '@/lib/dictionary/entry'
import { dailyMix } from './daily-mix'
import { hskNewCharacters } from './data'
import { buildLevelMaps, sentenceLevel, type LevelMaps } from './levels'
import { HSK_FREQUENCY_ORDER } from './word-lists'

/** An example whose words a learner of the level knows. */
export interface HskSentence {
  entryId: string
  headword: string
  example: WordExample
}

const ROWS_AT_ONCE = 250

let levelMaps: LevelMaps | undefined
const sentences = new Map<number, HskSentence[]>()

function getLevelMaps(): LevelMaps {
  if (levelMaps) return levelMaps
  const rows = getDb().all<{ simplified: string; hsk: number }>(
    'SELECT simplified, MIN(hsk) AS hsk FROM dictionary WHERE hsk IS NOT NULL GROUP BY simplified',
  )
  const maps = buildLevelMaps(
    rows.map(({ simplified, hsk }) => [simplified, hsk]),
    hskNewCharacters(),
  )
  if (rows.length > 0) levelMaps = maps
  return maps
}

/** The examples of a level's words that use no harder word, those of the most common words first. */
export async function loadHskSentences(level: number): Promise<HskSentence[]> {
  const loaded = sentences.get(level)
  if (loaded) return loaded
  await nextTick()
  const maps = getLevelMaps()
  const rows = getDb().all<{ entry_id: string; simplified: string; examples: string }>(
    `SELECT entry_id, simplified, examples FROM dictionary
     WHERE hsk = ? AND examples IS NOT NULL AND (vulgar IS NULL OR vulgar = 0) ORDER BY ${HSK_FREQUENCY_ORDER}`,
    [level],
  )
  const found: HskSentence[] = []
  for (const [i, { entry_id: entryId, simplified: headword, examples }] of rows.entries()) {
    if (i > 0 && i % ROWS_AT_ONCE === 0) await nextTick()
    for (const example of parseExamples(entryId, examples)) {
      const { tokens = [] } = example
      const holdsWord = tokens.some(({ text }) => text === headword)
      if (holdsWord && sentenceLevel(tokens, maps) <= level) found.push({ entryId, headword, example })
    }
  }
  if (rows.length > 0) sentences.set(level, found)
  return found
}

function parseExamples(entryId: string, json: string): WordExample[] {
  try {
    return JSON.parse(json)
  } catch (error) {
    devWarn(`examples unreadable for ${entryId}`, error)
    return []
  }
}

/** Many are an example for several words; each is kept with the first of them. */
export function eachOnce(sentences: readonly HskSentence[]): HskSentence[] {
  const first = new Map<string, HskSentence>()
  for (const sentence of sentences)
    if (!first.has(sentence.example.zh)) first.set(sentence.example.zh, sentence)
  return [...first.values()]
}

const lengthOf = ({ example }: HskSentence) => [...example.zh].length

/** By length, or mixed anew each day, differently for every level. */
export function sortSentences(
  sentences: readonly HskSentence[],
  sort: string,
  day: number,
  level: number,
): HskSentence[] {
  if (sort === 'chars') return [...sentences].sort((a, b) => lengthOf(a) - lengthOf(b))
  if (sort === 'chars-desc') return [...sentences].sort((a, b) => lengthOf(b) - lengthOf(a))
  return dailyMix(sentences, day, level)
}
