import { irregularVerbs } from './irregular-verbs'
import { withoutArticle } from './senses'

/** A form under which an English query is looked up; `stemmed` ones count a little less than the query itself. */
export interface EnglishVariant {
  text: string
  stemmed: boolean
}

const IRREGULAR_PLURALS: Record<string, string> = {
  children: 'child',
  feet: 'foot',
  teeth: 'tooth',
  mice: 'mouse',
  geese: 'goose',
  knives: 'knife',
  leaves: 'leaf',
  wives: 'wife',
}

/** They only look like forms of "bear", "even", "new", "see" and "the", or are better known as nouns. */
const NOT_DERIVED = new Set([
  'bearing',
  'bedding',
  'ending',
  'evening',
  'feeling',
  'filling',
  'meaning',
  'meeting',
  'news',
  'seed',
  'thing',
])

/**
 * The query and its other forms: definitions say "city" where the query says "cities". Some forms are no words;
 * they find nothing and do no harm.
 */
export function buildEnglishVariants(text: string): EnglishVariant[] {
  const forms = new Set([text])
  const add = (form: string) => form.length >= 2 && forms.add(form)
  const endsIn = (ending: string, longerThan: number) => text.endsWith(ending) && text.length > longerThan
  const without = (ending: string) => text.slice(0, -ending.length)

  add(text.replace(/['-]/g, ''))
  if (Object.hasOwn(IRREGULAR_PLURALS, text)) add(IRREGULAR_PLURALS[text]!)
  if (!NOT_DERIVED.has(text)) {
    if (endsIn('ies', 4)) add(without('ies') + 'y')
    if (endsIn('es', 3)) add(without('es'))
    if (endsIn('s', 2) && !text.endsWith('ss')) add(without('s'))
    if (endsIn('ing', 4)) verbForms(without('ing')).forEach(add)
    if (endsIn('ed', 3)) verbForms(without('ed')).forEach(add)
  }
  if (!text.endsWith('s') && text.length >= 4) {
    add(text + 's')
    if (/[^aeiou]y$/.test(text)) add(without('y') + 'ies')
    if (/(ch|sh|x|z)$/.test(text)) add(text + 'es')
  }
  return [...forms].map((form) => ({ text: form, stemmed: form !== text }))
}

/** What "runn", "walk" or "mak" can stand for: the stem, "run", "make". */
const verbForms = (stem: string): string[] => [
  stem,
  ...(stem.length > 2 && stem.at(-1) === stem.at(-2) ? [stem.slice(0, -1)] : []),
  stem + 'e',
]

export interface SearchedVariant extends EnglishVariant {
  /** The query can only be a form of the verb: "snowing" is "to snow", never the snow. */
  isVerb?: boolean
  /** It lacks a word that says something: "very good" is more than good. */
  isLess?: boolean
}

/** The forms to search for. Without those that English spelling rules out, "notes" finds "not" and "used" "us". */
export function searchedVariants(text: string): SearchedVariant[] {
  if (Object.hasOwn(IRREGULAR_PLURALS, text))
    return [text, IRREGULAR_PLURALS[text]!].map((form) => ({ text: form, stemmed: form !== text }))
  const isInflectedVerb = /(ing|ed)$/.test(text)
  const variants: SearchedVariant[] = buildEnglishVariants(text)
    .filter(
      ({ text: form }) =>
        !isCutShort(form, text) || (!NO_PLURALS.has(text) && endingsOf(form).includes(text)),
    )
    .map((variant) => ({ ...variant, isVerb: isInflectedVerb && isCutShort(variant.text, text) }))
  const others = [
    text.replace(/ied$/, 'y'),
    text.replace(/ying$/, 'ie'),
    text.replace(/ves$/, 'f'),
    text.replace(/ves$/, 'fe'),
  ]
  for (const stem of others)
    if (stem !== text && endingsOf(stem).includes(text))
      variants.push({ text: stem, stemmed: true, isVerb: isInflectedVerb })
  const verb = irregularVerbs.get(text)
  if (verb) variants.push({ text: verb, stemmed: true, isVerb: true })
  if (text.includes(' ')) {
    variants.push({ text: text.replaceAll(' ', ''), stemmed: true })
    const spoken = asSpoken(text)
    if (spoken !== text) variants.push({ text: spoken, stemmed: true })
    const bare = withoutArticle(text)
    if (text.startsWith('to ')) variants.push({ text: bare, stemmed: true, isVerb: true })
    // "the toilets" are a toilet
    else if (bare !== text)
      variants.push(...searchedVariants(bare).map((form) => ({ ...form, stemmed: true })))
    const rest = /^(?:my|your|his|her|our|their|very|really) (.+)$/.exec(text)?.[1]
    if (rest) variants.push({ text: rest, stemmed: true, isLess: true })
    const plain = withPlainVerb(text)
    variants.push(...plain)
    for (const { text: phrase, isVerb } of [{ text, isVerb: false }, ...plain])
      for (const counted of [phrase, ...ofOne(phrase)])
        variants.push(...otherDeterminers(counted).map((form) => ({ text: form, stemmed: true, isVerb })))
  }
  return variants
}

/** "taking pictures" and "lost my job" are "to take pictures" and "to lose one's job". */
function withPlainVerb(text: string): SearchedVariant[] {
  const [first = '', ...rest] = text.split(' ')
  return searchedVariants(first)
    .filter(({ isVerb }) => isVerb)
    .map(({ text: verb }) => ({ text: [verb, ...rest].join(' '), stemmed: true, isVerb: true }))
}

/** "ride horses" is "to ride a horse". */
function ofOne(text: string): string[] {
  const [, before, last = ''] = /^(.+ )(\S+s)$/.exec(text) ?? []
  return searchedVariants(last)
    .filter((form) => isCutShort(form.text, last))
    .map((form) => before + form.text)
}

/** "wash your hands" and "wash hands" are "to wash one's hands", "take a bus" is "to take the bus". */
function otherDeterminers(text: string): string[] {
  const [, before, determiner = '', after] =
    /^(\S+(?: \S+)*?) ((?:an?|the|one's|my|your|his|her|our|their) )?(\S+)$/.exec(text) ?? []
  if (!before || /^(?:to|an?|the|i|you|we|they|he|she|it)$/.test(before)) return []
  const article = /^[aeiou]/.test(after!) ? 'an ' : 'a '
  return ['', article, 'the ', "one's "]
    .filter((other) => other !== determiner)
    .map((other) => `${before} ${other}${after}`)
}

const SPOKEN: [RegExp, string][] = [
  [/\bi ?a?m\b/g, "i'm"],
  [/\b(it|that|what|where|who|how|he|she|there) ?i?s\b/g, "$1's"],
  [/\b(you|we|they) are\b|\b(you|they)re\b/g, "$1$2're"],
  [/\bcan ?(no)?t\b/g, "can't"],
  [/\b(do|does|did|is|are|was|has|have|would|could|should) ?no?t\b/g, "$1n't"],
  [/\blets\b/g, "let's"],
  [/\bokay\b/g, 'ok'],
  [/s (day|eve)\b/g, "'s $1"],
]

/** Sentences are written as they are spoken, "I am sorry" and "im sorry" as "I'm sorry", and without "please". */
const asSpoken = (text: string) =>
  SPOKEN.reduce((result, [pattern, spoken]) => result.replace(pattern, spoken), text)

/** They have a meaning of their own: "glasses" are seldom several of those that one drinks from. */
const NO_PLURALS = new Set([
  'customs',
  'finals',
  'glasses',
  'goods',
  'manners',
  'others',
  'shorts',
  'sweets',
  'securities',
])

const isCutShort = (form: string, text: string) => form.length < text.length && /(s|ing|ed)$/.test(text)

/** One vowel before the last consonant, as in "stop". */
const SHORT = /^[^aeiou]*[aeiou][^aeiouwxy]$/

/** How a noun or verb is written with -s, -ed and -ing. Stems that are no words have no forms or none that matters. */
function endingsOf(word: string): string[] {
  const stem = word.replace(/e$/, '')
  const doubled = word + word.at(-1)
  if (!/[aeiouy]/.test(word.length > 2 ? stem : word)) return []
  const plurals = [
    ...(/(s|x|z|ch|sh)$/.test(word) ? [] : [word + 's']),
    ...(/(s|x|z|ch|sh|..[^aeiou]o|^go|^do)$/.test(word) ? [word + 'es'] : []),
    word.replace(/([^aeiou])y$/, '$1ies'),
    word.replace(/fe?$/, 'ves'),
  ]
  if (SHORT.test(word)) return [...plurals, doubled + 'ed', doubled + 'ing']
  if (word.endsWith('ie')) return [...plurals, word + 'd', word.slice(0, -2) + 'ying']
  if (/^.e$|(ee|oe|ye)$/.test(word))
    return [...plurals, word + 'ing', ...(word.length > 3 ? [word + 'd'] : [])]
  if (word.endsWith('e')) return [...plurals, word + 'd', stem + 'ing']
  return [
    ...plurals,
    ...[word, doubled].flatMap((base) => [base + 'ed', base + 'ing']),
    word.replace(/([^aeiou])y$/, '$1ied'),
  ]
}
