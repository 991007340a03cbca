import { getDb } from '@/lib/database/connection'
import { devWarn, lengthOf } from '@/lib/dev-log'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lightRows } from '@/lib/dictionary/light-rows'
import { compareIds, frequencyFactor, rank } from './commonness'
import { searchedVariants, type EnglishVariant, type SearchedVariant } from './english-variants'
import type { Found, MatchType, SearchMatch } from './match'
import { matchesSenseExact, matchesSenseHead, withoutExplanations } from './senses'

/** From this score on a match is what the query means, and stands before words that are only read like it. */
const STRONG_SCORE = 250
const STEMMED_WEIGHT = 0.9
/** For what people say word for word: 很好 is "very good", and comes before 好. */
const SAID_SO_WEIGHT = 2.2
const LEAST_SAID = 15_000
/** How much less each further definition of an entry counts. */
const LATER_DEFINITION = 0.18

const SHORTEST_PREFIX = 3
const PHRASE_CANDIDATES = 500

export const isEnglishy = (text: string): boolean => /^[a-z\s'-]+$/i.test(text)

/** Words with the query in their definitions, in two sections. */
export function searchEnglish(q: string, limit: number, found: Found) {
  const variants = searchedVariants(q)
  const prefixAllowed = q.length >= SHORTEST_PREFIX
  const scored = findCandidates(q, variants, prefixAllowed, limit, found)
    .flatMap((entry) => {
      const match = scoreEnglishEntry(entry, variants, prefixAllowed)
      return match ? { entry, ...match } : []
    })
    .sort((a, b) => b.score - a.score || rank(a.entry) - rank(b.entry) || compareIds(a.entry, b.entry))
    .slice(0, 3 * limit)
  const section = (isStrong: boolean): SearchMatch[] =>
    scored
      .filter(({ score }) => score >= STRONG_SCORE === isStrong)
      .map(({ entry, matchType }) => ({ entry, matchType }))
  return { strong: section(true), weak: section(false) }
}

function findCandidates(
  q: string,
  variants: EnglishVariant[],
  prefixAllowed: boolean,
  limit: number,
  found: Found,
): SearchResult[] {
  const candidates = new Map<string, SearchResult>()
  const add = (entries: SearchResult[]) => {
    for (const entry of entries) if (!found.has(entry.id)) candidates.set(entry.id, entry)
  }
  let failed = false
  for (const text of new Set(variants.map((variant) => variant.text))) {
    try {
      if (!canOccur(text)) continue
      add(fullTextRows(`"${text}"`, PHRASE_CANDIDATES))
      // all words that begin with the last letter alone would take long
      if (prefixAllowed && /[^ ]{2}$/.test(text) && text.length >= SHORTEST_PREFIX)
        add(fullTextRows(ftsPrefixTerm(text), 2 * limit))
    } catch (error) {
      devWarn(`english FTS failed for ${lengthOf(q)}`, error)
      failed = true
    }
  }
  if (failed && candidates.size === 0 && prefixAllowed)
    add(lightRows('WHERE definitions LIKE ? LIMIT ?', [`%${q}%`, 3 * limit]))
  return [...candidates.values()]
}

const SHORTEST_PROBE = 3
const REMEMBERED_PROBES = 2000
const probes = new Map<string, boolean>()

/**
 * Whether definitions can hold a phrase. Looking for a long one takes long, and nearly always three of its words in
 * a row stand nowhere. The last word may be unfinished and doesn't count. The end is asked first: a sentence is
 * searched again and again with fewer words in front, and what rules out one phrase rules out all.
 */
function canOccur(phrase: string): boolean {
  const words = phrase.split(/[\s'-]+/).filter(Boolean)
  for (let length = SHORTEST_PROBE; length < words.length; length *= 2)
    for (let end = words.length - 1; end >= length; end--)
      if (!occurs(words.slice(end - length, end).join(' '))) return false
  return true
}

function occurs(phrase: string): boolean {
  const known = probes.get(phrase)
  if (known !== undefined) return known
  const row = getDb().first('SELECT 1 FROM dictionary_fts WHERE dictionary_fts MATCH ? LIMIT 1', [
    `"${phrase}"`,
  ])
  if (probes.size >= REMEMBERED_PROBES) probes.clear()
  probes.set(phrase, row !== null)
  return row !== null
}

/** The most common entries that match a full-text query. */
export const fullTextRows = (query: string, limit: number): SearchResult[] =>
  lightRows(
    `WHERE id IN (
       SELECT d.id FROM dictionary_fts JOIN dictionary d ON d.id = dictionary_fts.rowid
       WHERE dictionary_fts MATCH ? ORDER BY d.frequency IS NULL, d.frequency LIMIT ?
     )`,
    [query, limit],
  )

const ftsPrefixTerm = (text: string) => (/^[a-z]+$/.test(text) ? `${text}*` : `"${text}"*`)

/** How well an entry's definitions match any of the variants; null when none does. */
export function scoreEnglishEntry(
  entry: SearchResult,
  variants: SearchedVariant[],
  prefixAllowed: boolean,
): { score: number; matchType: MatchType } | null {
  // nobody types the accent of a café
  const definitions = entry.definitions.map((definition) => definition.toLowerCase().replaceAll('é', 'e'))
  const factor = frequencyFactor(entry)
  const canBeSaidSo = rank(entry) <= LEAST_SAID && variants.some(({ isLess }) => isLess)
  let best: ReturnType<typeof scoreEnglishEntry> = null
  for (const { text: typed, stemmed, isVerb } of variants) {
    // few remember the hyphens of "mid-autumn festival" and the comma of "the bill, please"
    const isCompound = /[\s-]/.test(typed)
    const text = isCompound ? wordsOf(typed) : typed
    definitions.forEach((written, i) => {
      const definition = isCompound ? wordsOf(written) : written
      if (isVerb && !definition.includes(`to ${text}`)) return
      if (definition.startsWith('surname ')) {
        const score = definition === text ? 1000 * surnameFactor(entry.simplified) : 0
        if (score > (best?.score ?? 0)) best = { score, matchType: 'exactEnglish' }
        return
      }
      const match =
        entry.type === 'proper noun' && !isOfName(definition, i, text)
          ? matchExplanation(definition, text, prefixAllowed)
          : matchDefinition(definition, text, prefixAllowed)
      if (!match) return
      const [base, matchType] = match
      const weight = stemmed ? STEMMED_WEIGHT : canBeSaidSo && base === 1000 ? SAID_SO_WEIGHT : 1
      const score = ((base * factor) / (1 + LATER_DEFINITION * i)) * weight
      if (score > (best?.score ?? 0)) best = { score, matchType }
    })
  }
  return best
}

/** The hundred most common ones, which nine of ten people have. */
const SURNAMES =
  '王李张刘陈杨黄赵吴周徐孙马朱胡郭何林高罗郑梁谢宋唐许邓韩冯曹彭曾肖田董潘袁蔡蒋余于杜叶程魏苏吕丁任卢姚沈钟姜崔谭陆范汪廖石金韦贾夏' +
  '付方邹熊白孟秦邱侯江尹薛闫段雷龙黎史陶贺毛郝顾龚邵万覃武钱戴严莫孔向常'

/** "Surname Li" is 李 for most and 里 for few, however common the characters are as words. */
function surnameFactor(character: string): number {
  const place = SURNAMES.indexOf(character)
  return place < 0 ? 0.3 : 1 - place / 200
}

/** A name's first definition begins with the name; what follows explains it, unless it is another meaning. */
const isOfName = (definition: string, index: number, text: string) =>
  index === 0 ? definition.split(',')[0]!.includes(text) : matchesSenseExact(definition, text)

const wordsOf = (text: string) => text.replaceAll('-', ' ').replaceAll(',', '')

/** "moon (in longer words)", "other (as in 他人)": the character means it, but nobody says it alone. */
const ONLY_IN_LONGER_WORDS = /\([^)]*(in longer words|as in )/

type DefinitionMatch = [base: number, matchType: MatchType] | null

/** What only explains a word, as "capital of China" does Beijing, counts no more than the beginning of one. */
const matchExplanation = (definition: string, text: string, prefixAllowed: boolean): DefinitionMatch =>
  prefixAllowed && holdsWord(definition, text, false) ? [250, 'containsEnglish'] : null

function matchDefinition(definition: string, text: string, prefixAllowed: boolean): DefinitionMatch {
  if (!definition.includes(text)) return null
  if (ONLY_IN_LONGER_WORDS.test(definition)) return matchExplanation(definition, text, prefixAllowed)
  const meaning = withoutExplanations(definition)
  if (matchesSenseExact(meaning, text)) return [1000, 'exactEnglish']
  if (matchesSenseHead(meaning, text)) return [800, 'exactEnglish']
  if (holdsWord(meaning, text, true)) return [600, 'wordEnglish']
  return matchExplanation(definition, text, prefixAllowed)
}

/** Whether a word of the definition begins where the text does, and with `whole` also ends where it does. */
function holdsWord(definition: string, text: string, whole: boolean): boolean {
  for (let at = definition.indexOf(text); at >= 0; at = definition.indexOf(text, at + 1))
    if (isWordEdge(definition, at) && (!whole || isWordEdge(definition, at + text.length))) return true
  return false
}

/** "o'clock" is one word. */
const isWordEdge = (text: string, at: number) =>
  /[\w']/.test(text.charAt(at - 1)) !== /[\w']/.test(text.charAt(at))
