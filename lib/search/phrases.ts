import { devWarn } from '@/lib/dev-log'
import { withoutAsking } from './asking'
import { fullTextRows, searchEnglish } from './english'
import type { Found, SearchMatch } from './match'
import { senseSplit } from './senses'

type Sections = ReturnType<typeof searchEnglish>

const isMeant = ({ matchType }: SearchMatch) => matchType === 'exactEnglish'
const hasMeaning = ({ strong, weak }: Sections) => strong.length > 0 || weak.some(isMeant)

/** A phrase may have so many more words than its end, which tells what it is about. */
const MOST_BEFORE_END = 3

/**
 * The whole phrase comes first. One that is no word's meaning is searched without what only asks for the rest, then in
 * other words for the same. Last comes its end: a "red dress" is a dress, but no sentence is about its last word.
 */
export function searchPhrase(text: string, limit: number, found: Found, isPinyin: boolean): Sections {
  const whole = searchEnglish(text, limit, found)
  if (isPinyin || hasMeaning(whole)) return whole
  const wanted = withoutAsking(text)
  const asked = wanted === text ? whole : searchEnglish(wanted, limit, found)
  if (hasMeaning(asked)) return asked
  const said = saidAlike(wanted, found)
  if (said.length > 0) return { strong: said, weak: asked.weak }

  const words = wanted.split(/\s+/)
  const isShort = words.filter((word) => !ARTICLES.has(word)).length <= MOST_BEFORE_END
  for (let start = 1; start <= MOST_BEFORE_END && start < words.length; start++) {
    // "don't smoke" is about the opposite
    if (NEGATION.test(words[start - 1]!)) break
    const end = words.slice(start)
    if ((end.length === 1 && !isShort) || end.every((word) => VAGUE_WORDS.has(word))) break
    const { strong, weak } = searchEnglish(end.join(' '), limit, found)
    if (hasMeaning({ strong, weak })) return { strong, weak: [...asked.weak, ...weak] }
  }
  return asked
}

const NEGATION = /n't$|^(?:not?|never|cannot)$/
const ARTICLES = new Set(['a', 'an', 'the', 'some', 'my', 'your'])

const GRAMMAR =
  'a an the some any it its this that there here me us him her them am is are was were be do does did can could will ' +
  'would shall should may have has had get got please to of for in on at by with from and or so just'
const PEOPLE_AND_PLACES = 'i you he she we they out up off down away back over now today too again not'
const QUESTIONS = 'how what where who when why which'

/** Without them a sentence still says the same. */
const SMALL_WORDS = new Set(GRAMMAR.split(' '))
/** They don't tell what a phrase is about. */
const VAGUE_WORDS = new Set([...SMALL_WORDS, ...`${PEOPLE_AND_PLACES} ${QUESTIONS}`.split(' ')])

const CANDIDATES = 100

/** Sentences that differ from this one in small words only: "is there wifi here" from "do you have Wi-Fi?". */
function saidAlike(text: string, found: Found): SearchMatch[] {
  const wordsOf = (sentence: string) =>
    sentence
      .toLowerCase()
      .replace(/\b\w+n't\b|\bcannot\b/g, 'not')
      .replace(/(?: would|'d)( you)? like\b/g, '$1 want')
      .replace(/'\w+|-/g, '')
      .split(/[^a-z]+/)
      .filter((word) => word && !SMALL_WORDS.has(word))
  const words = new Set(wordsOf(text))
  const isAlike = (sense: string) => {
    const others = new Set(wordsOf(sense))
    return others.size === words.size && [...others].every((word) => words.has(word))
  }
  if (!text.includes(' ') || [...words].every((word) => VAGUE_WORDS.has(word))) return []
  const query = [...words].filter((word) => word !== 'not').map((word) => `"${word}"`)
  try {
    return fullTextRows(query.join(' AND '), CANDIDATES)
      .filter(
        ({ id, type, definitions }) =>
          type === 'phrase' && !found.has(id) && definitions.flatMap(senseSplit).some(isAlike),
      )
      .map((entry) => ({ entry, matchType: 'exactEnglish' }))
  } catch (error) {
    devWarn('search for alike phrases failed (FTS unavailable?)', error)
    return []
  }
}
