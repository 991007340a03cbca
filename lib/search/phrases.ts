import { devWarn } from '@/lib/dev-log'
import { thingWanted } from './asking'
import { fullTextRows, searchEnglish } from './english'
import type { Found, SearchMatch } from './match'
import { senseSplit } from './senses'

type Sections = ReturnType<typeof searchEnglish>

const isMeant = ({ matchType }: SearchMatch) => matchType === 'exactEnglish'
const hasMeaning = ({ strong, weak }: Sections) => strong.length > 0 || weak.some(isMeant)

/** A phrase may have so many more words than its end, which tells what it is about. */
const MOST_BEFORE_END = 3

export const isPhrase = (text: string): boolean => hasMeaning(searchEnglish(text, 1, new Set()))

/**
 * The whole phrase comes first, then other words for the same. Last comes what it asks for and its end: a "red dress"
 * is a dress, but no sentence is about its last word.
 */
export function searchPhrase(text: string, limit: number, found: Found, isPinyin: boolean): Sections {
  const whole = searchEnglish(text, limit, found)
  if (isPinyin || hasMeaning(whole)) return whole
  const said = saidAlike(text, found)
  if (said.length > 0) return { strong: said, weak: whole.weak }

  const thing = thingWanted(text)
  for (const end of new Set([...endsOf(text).slice(1), ...(thing ? endsOf(thing) : [])])) {
    const { strong, weak } = searchEnglish(end, limit, found)
    if (hasMeaning({ strong, weak })) return { strong, weak: [...whole.weak, ...weak] }
  }
  return whole
}

/** The text, then without its first words; as long as the rest tells what it is about. */
function endsOf(text: string): string[] {
  const words = text.split(/\s+/)
  const isShort = words.filter((word) => !ARTICLES.has(word)).length <= MOST_BEFORE_END
  const ends: string[] = []
  for (let start = 0; start <= MOST_BEFORE_END && start < words.length; start++) {
    const end = words.slice(start)
    // "don't smoke" is about the opposite
    const isOpposite = start > 0 && NEGATION.test(words[start - 1]!)
    if (isOpposite || (end.length === 1 && !isShort) || isVague(end)) break
    // "what do you like" is no "do you like China?"
    if (start === 0 || !HALF_SENTENCE.test(end.join(' '))) ends.push(end.join(' '))
  }
  return ends
}

const HALF_SENTENCE =
  /^(?:(?:am|is|are|was|were|do|does|did|can|could|will|would|shall|should)|(?:to|of|for|in|on|at|by|with|from) (?:an?|the|my|your))\b|^(?:i|we|you|they|he|she|it) \w+$/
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

const isVague = (words: string[]) => words.every((word) => VAGUE_WORDS.has(word))

/** Sentences say the same with any word of a group. */
const SYNONYMS =
  'toilet bathroom restroom washroom, picture photo photograph, movie film, store shop, taxi cab, subway metro underground, ' +
  'bill check cheque, slowly slower, nearby near close around, when time, well good, mom mum mother, dad father, phone cellphone cell mobile, start begin, ' +
  'finish end, kids children, large big, larger bigger, discount cheaper, trash garbage rubbish, luggage baggage, ' +
  'medicine medication, sick ill, talk speak, tv television, repair fix'
const synonymsOf = new Map(
  SYNONYMS.split(', ').flatMap((group) => {
    const words = group.split(' ')
    return words.map((word) => [word, words] as const)
  }),
)

const CANDIDATES = 100

/** Sentences that differ from this one in small words only: "is there wifi here" from "do you have Wi-Fi?". */
function saidAlike(text: string, found: Found): SearchMatch[] {
  const wordsOf = (sentence: string) =>
    sentence
      .toLowerCase()
      .replace(/\b(?:a (?:little )?bit|a little)\b/g, '')
      .replace(/\b(this|that) one\b/g, '$1')
      .replace(/\bwhat time\b/g, 'when')
      .replace(/\b(?:around|close to) here\b|\bnear me\b/g, 'nearby')
      .replace(/\b(how much) (?:does|do) (.+) cost$/, '$1 $2')
      .replace(/\b\w+n't\b|\bcannot\b/g, 'not')
      .replace(/(?: would|'d)( you)? like\b/g, '$1 want')
      .replace(/'\w+|-/g, '')
      .split(/[^a-z]+/)
      .filter((word) => word && !SMALL_WORDS.has(word))
      .map((word) => synonymsOf.get(word)?.[0] ?? word)
  const words = new Set(wordsOf(text))
  const isAlike = (sense: string) => {
    const others = new Set(wordsOf(sense))
    return others.size === words.size && [...others].every((word) => words.has(word))
  }
  if (!text.includes(' ') || isVague([...words])) return []
  const query = [...words]
    .filter((word) => word !== 'not')
    .map((word) => `(${(synonymsOf.get(word) ?? [word]).map((synonym) => `"${synonym}"`).join(' OR ')})`)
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
