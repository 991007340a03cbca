import { inAmerican } from '@/lib/dictionary/american-spelling'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lightRows } from '@/lib/dictionary/light-rows'
import { normalizePinyinQuery, plainPinyin, stripTones, tonesOf } from '@/lib/dictionary/pinyin-keys'
import { withoutAsking } from './asking'
import { otherSpellings } from './character-variants'
import { searchCharacters } from './characters'
import { compareByCommonness } from './commonness'
import { isEnglishy } from './english'
import { fuzzyFallback } from './fuzzy'
import { isTooLong } from './longest-query'
import { newMatches, type Found, type SearchMatch } from './match'
import { searchMixed } from './mixed'
import { peopleFirst } from './people'
import { isNameQuery, peopleNamed } from './person-names'
import { isPhrase, searchPhrase } from './phrases'
import { isPinyinish, searchPinyin } from './pinyin'
import { matchesSenseExact } from './senses'

export type { MatchType, SearchMatch } from './match'

const CACHED_SEARCHES = 30
/** The latest searches, the one that was used last at the end. */
const searchCache = new Map<string, SearchMatch[]>()

/**
 * The best `limit` matches for characters, pinyin, English or a name, in sections by the way they match. When
 * there are none, `fuzzy` looks for misspellings. Callers share the returned list and may not change it.
 */
export function searchWithSections(query: string, limit = 50, { fuzzy = true } = {}): SearchMatch[] {
  if (isTooLong(query)) return []
  // phones type a curly apostrophe
  const q = query.trim().toLowerCase().replace(/’/g, "'")
  if (!q) return []

  const key = `${limit}:${fuzzy ? 'f' : 'n'}:${isNameQuery(query) ? query.trim() : q}`
  const matches = searchCache.get(key) ?? computeSearchResults(query, q, limit, fuzzy)
  searchCache.delete(key)
  if (searchCache.size >= CACHED_SEARCHES) searchCache.delete(searchCache.keys().next().value!)
  searchCache.set(key, matches)
  return matches
}

export const searchDictionary = (query: string, limit = 50): SearchResult[] =>
  searchWithSections(query, limit).map(({ entry }) => entry)

export function computeSearchResults(raw: string, q: string, limit: number, fuzzy: boolean): SearchMatch[] {
  const isChinese = /[\u4E00-\u9FFF]/.test(q)
  const whole = withoutSentenceEnd(q)
  const text = wantedOf(whole)
  if (text !== whole) return computeSearchResults(text, text, limit, fuzzy)
  const found: Found = new Set()
  const exact = findHeadwords([q, raw.trim(), raw.trim().toUpperCase(), text], found)
  if (isChinese && exact.length === 0) exact.push(...findHeadwords(otherSpellings(text), found))
  if (isChinese && /[a-z]/.test(q)) {
    const headwords = exact.map(({ entry }): SearchMatch => ({ entry, matchType: 'mixed' }))
    return [...headwords, ...searchMixed(q, limit).filter(({ entry }) => !found.has(entry.id))].slice(
      0,
      limit,
    )
  }

  const matches = isChinese
    ? [...exact, ...searchCharacters(text, limit, found)]
    : [...exact, ...searchLetters(raw, text, limit, exact, found)]
  if (matches.length > 0 || !fuzzy) return matches.slice(0, limit)
  return fuzzyFallback(unspaced(q), unspaced(normalizePinyinQuery(q)), limit)
}

/** "What does nihao mean" asks for 你好, while "what do you call this" is a phrase of its own. */
const wantedOf = (text: string) =>
  withoutAsking(text, (phrase) => isEnglishy(phrase) && isPhrase(inAmerican(phrase)))

/** "你好吗？" and "How are you?" are asked as they are written, and no headword ends so. */
const withoutSentenceEnd = (q: string) => q.replace(/["“”]/g, '').replace(/[\s.!?…。！？]+$/, '') || q

const unspaced = (text: string) => text.replace(/\s/g, '')

function findHeadwords(forms: string[], found: Found): SearchMatch[] {
  return [...new Set(forms)].flatMap((form) =>
    newMatches(
      lightRows('WHERE simplified = ? OR traditional = ? ORDER BY (entry_id = simplified) DESC, frequency', [
        form,
        form,
      ]),
      'exactChinese',
      found,
    ),
  )
}

/** Latin letters can be pinyin, English and a person's name at the same time. */
function searchLetters(
  raw: string,
  q: string,
  limit: number,
  exact: SearchMatch[],
  found: Found,
): SearchMatch[] {
  // "xi'an" has two syllables, "xian" may have one
  const pinyinText = normalizePinyinQuery(stripTones(q).replace(/'(?=[aeo])/g, ' '))
  const pinyin = isPinyinish(pinyinText)
    ? searchPinyin(pinyinText, tonesOf(q), limit, found)
    : { exact: [], prefix: [] }
  const isRarerName = (entry: SearchResult) => {
    const reading = unspaced(plainPinyin(entry.pinyin))
    if (entry.type !== 'proper noun' || !reading.startsWith(unspaced(pinyinText))) return false
    const isAlike = reading === unspaced(pinyinText)
    const alike = pinyin.exact.find((other) => isAlike || other.entry.type !== 'proper noun')
    return alike !== undefined && compareByCommonness(alike.entry, entry) < 0
  }
  // 北京 is read like "Beijing" and means it: as a name it stands among the meanings, unless a more common word is
  // read so, as 白色 is like 百色
  for (const { entry } of [...pinyin.exact, ...pinyin.prefix])
    if (isNamed(entry, q) && !isRarerName(entry)) found.delete(entry.id)
  // definitions are in American spelling
  const englishText = inAmerican(q.replace(/,/g, '').replaceAll('é', 'e'))
  // "an" stands in half of all definitions, and is only looked for as pinyin
  const canBeEnglish = englishText.length >= 2 && isEnglishy(englishText) && englishText !== 'an'
  const isPinyin = pinyin.exact.length + pinyin.prefix.length > 0
  const english = canBeEnglish ? searchPhrase(englishText, limit, found, isPinyin) : { strong: [], weak: [] }
  const people = isNameQuery(raw) ? peopleFirst(q, peopleNamed(raw), exact) : []

  // "hong" is red before it is half of Hong Kong
  const isHalfNamed = ({ entry }: SearchMatch) =>
    pinyin.exact.length > 0 && entry.type === 'proper noun' && (!isNamed(entry, q) || isRarerName(entry))
  const halfNamed = english.strong.filter(isHalfNamed)
  const strong = english.strong.filter((match) => !isHalfNamed(match))

  // a yuan is called so in English, too: what else costs or weighs one comes later
  const isLoan = pinyin.exact.some(({ entry }) => meansItsSound(entry, q))
  const meanings = isLoan ? [pinyin.exact, strong] : [strong, pinyin.exact]
  const sections = [people, ...meanings, pinyin.prefix, halfNamed, english.weak]
  const listed = new Set<string>()
  return sections.flat().filter(({ entry: { id } }) => !listed.has(id) && listed.add(id))
}

/** 元 is a yuan. */
const meansItsSound = ({ type, definitions: [first = ''] }: SearchResult, q: string) =>
  type !== 'proper noun' && first.split(/[,;(]/)[0]!.trim() === unspaced(q)

/** Whether the first meaning begins with the name: "Sichuan province", not "Hong Kong" for "hong". */
function isNamed({ type, definitions: [name = ''] }: SearchResult, q: string): boolean {
  if (type !== 'proper noun') return false
  // 北京 is meant by "bei jing", too
  return [q, unspaced(q)].some(
    (text) =>
      matchesSenseExact(name.toLowerCase(), text) ||
      (name.toLowerCase().startsWith(text) && /^(,| [^A-Z])/.test(name.slice(text.length))),
  )
}
