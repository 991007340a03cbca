import { inAmerican } from '@/lib/dictionary/american-spelling'
import { REFERENCES, readReference } from './references'

const SAYS_NOTHING =
  /Kangxi radical|^(?:(?:[A-Z]?[a-z.]+ )?pr\. |also (?:written|transliterated)|see also|CL:|Japanese variant)/i

/** Another entry, with its reading, that a sense names before its own meaning or without one. */
const ELSEWHERE =
  /^(?:see|(?:old )?variant of) \p{Script=Han}+(?: [\p{L}']*[^\p{ASCII}\s][\p{L}']*)?(?:$|,? (?=\S))/u

/** Labels that tell a learner nothing that the entry doesn't show already, and where a word came from. */
const DROPPED_LABELS =
  /\((?:bound form|idiom|saying|proverb|set phrase|onom\.|loanword[^()]*|idiom, from [^()]*|from (?:Taiwan|Canton|Japan)ese[^()]*|orthographic borrowing[^()]*|bird species of China|Note: [^()]*)\) ?/g

const ABBREVIATIONS: [RegExp, string][] = [
  [/\bsth\b/g, 'something'],
  [/\bsb\b/g, 'someone'],
  [/\bsw\b/g, 'somewhere'],
  [/\babbr\. (?:for|of|to)\b/g, 'short for'],
  [/\bpr\. /g, 'pronounced '],
  [/\(Tw\)/g, '(Taiwan)'],
  [/\(coll\.\)/g, '(informal)'],
  [/\(old\)/g, '(old term)'],
  [/\(onom\.\)/g, ''],
  [/\besp\. /g, 'especially '],
  [/\busu\. /g, 'usually '],
]

/** The clean senses of a row: no notation of the source, labels at the end, figurative meanings first. */
export function cleanSenses(senses: string[]): string[] {
  const clean = senses
    .filter((sense) => !SAYS_NOTHING.test(sense))
    .flatMap(splitFigurative)
    .map(cleanSense)
    .filter(Boolean)
  const literal = clean.filter((sense) => sense.startsWith('lit. '))
  return [...new Set([...clean.filter((sense) => !literal.includes(sense)), ...literal])]
}

/** "lit. A; fig. B" gives B before A: the meaning that the learner looked for first. */
function splitFigurative(sense: string): string[] {
  const [, literal, figurative] = /^(lit\. .+?)(?: \(idiom[^)]*\))?[;,] ?fig\. (.+)$/.exec(sense) ?? []
  return literal && figurative ? [figurative, literal] : [sense]
}

function cleanSense(sense: string): string {
  let text = sense
    .replace(DROPPED_LABELS, '')
    .replace(/ ?\((?:[^()]* )?pr\. [^()]*\)/g, '')
    .replace(/ ?\(CL:[^)]*\)/g, '')
    .replace(/,? ?CL:.*$/, '')
    .replace(
      REFERENCES,
      (_, _traditional, simplified: string, syllables: string) => `${simplified} ${readReference(syllables)}`,
    )
    .replace(/\[([a-z:]+\d(?: [a-z:]+\d)*)\]/gi, (_, syllables: string) => readReference(syllables))
    .replace(/([\p{Script=Han}·]+)\|([\p{Script=Han}·]+)/gu, '$2')
    .replace(/ ?\((?:old )?variant of [^()]*\)/g, '')
    .replace(ELSEWHERE, '')
    .replace(/^fig\. (.+)$/, '$1 (fig.)')
  for (const [pattern, replacement] of ABBREVIATIONS) text = text.replace(pattern, replacement)
  return moveLabel(inAmerican(text).trim())
    .replace(/\s+/g, ' ')
    .replace(/ ([;,.])/g, '$1')
    .trim()
}

/** Brackets that tell of whom, where or in which field a word is used. Others are part of a phrase: "(guided) missile". */
const LABEL =
  /^(?:of|used|usually|often|esp|especially|indicating|after|before|in (?:former|ancient|old|imperial|the (?:negative|past))|with) |\b(?:literary|lit|fig|figurative|coll|colloquial|spoken|written|formal|informal|Tw|Taiwan|HK|Hong Kong|PRC|Singapore|Cantonese|dialects?|slang|old|archaic|arch|classical|dated|historical|modern|honorific|hon|humble|polite|courteous|familiar|derog|vulgar|jocular|euphemism|neologism|metonym|Internet|computing|computer|gaming|math|geometry|statistics|medicine|medical|med|dentistry|TCM|physics|optics|mechanics|electronics|electricity|chemistry|biochemistry|biology|genetics|physiology|anatomy|botany|zoology|ornithology|pharmacology|pharm|geology|mineralogy|mining|meteorology|astronomy|agriculture|military|aviation|railway|finance|economics|accounting|commerce|law|linguistics|grammar|phonetics|psychology|philosophy|religion|Buddhism|Daoism|Christianity|Catholicism|Islam|mythology|music|theater|opera|cinema|film|photography|architecture|printing|typography|calligraphy|textiles|fashion|cosmetics|sports?|baseball|basketball|soccer|golf|tennis|gymnastics|athletics|mahjong|chess|martial arts|ACG|suffix|prefix|interjection|interj|attributive|idiom)\b/i

/** "(literary) to walk" becomes "to walk (literary)", so that the first word is the one looked up. */
function moveLabel(text: string): string {
  const [, label, rest] = /^\(([^()]+)\) (.+)$/.exec(text) ?? []
  if (label && rest) return LABEL.test(label) ? `${moveLabel(rest)} (${label})` : text
  const [, whole] = /^\(([^()]+)\)$/.exec(text) ?? []
  return whole ?? text
}

const FITS: [type: RegExp, sense: RegExp][] = [
  [/^measure word/, /\b(?:classifier|measure word)\b/],
  [/^verb/, /^to /],
  [/^(?:noun|adjective|adverb)/, /^(?!to |classifier|surname )/],
]

/** What only old texts, some regions or some circles say. */
const ASIDE = /\((?:[^()]* )?(?:old term|archaic|classical|dialect|Taiwan|slang)\b[^()]*\)/

/** The senses of a word that learners are taught: those of its main part of speech first, none that lead astray. */
export function sensesToLearn(senses: string[], type = ''): string[] {
  const common = senses.filter((sense) => !ASIDE.test(sense))
  const kept = common.length > 0 ? common : senses
  const [, fitting] = FITS.find(([types]) => types.test(type)) ?? []
  if (!fitting) return kept
  return [...kept.filter((sense) => fitting.test(sense)), ...kept.filter((sense) => !fitting.test(sense))]
}

const NAME =
  /^(\p{Lu}[\p{L}'’-]*(?: (?:\p{Lu}[\p{L}'’-]*|of|or|the|to|in|and))*?)(?: ((?:(?:Zhuang|Hui|Uyghur) )?(?:Province|Autonomous Region|[Mm]unicipality)))?(?:, | (?=\()|$)(.*)$/u

const PERSON = /^(\p{Lu}[\p{L}'’ -]*) (\([^()]*\d{3}[^()]*\)), (.+)$/u

/** "Henan Province, capital Zhengzhou" becomes "Henan" and what it is: a name is what people look for. */
export function nameFirst(senses: string[]): string[] {
  const [first, ...others] = [senses[0]!.replace(/^"([^"]+)"(?=,)/, '$1'), ...senses.slice(1)]
  const [, person, years, deeds] = PERSON.exec(first) ?? []
  if (person) return [person, `${deeds} ${years}`, ...others]
  const [, name, kind, rest] = NAME.exec(first) ?? []
  if (!name || !rest || (!kind && rest.startsWith('('))) return senses
  const link = rest.startsWith('(') ? ' ' : ', '
  const explanation = kind ? `${kind.replace(/^[PM]/, (letter) => letter.toLowerCase())}${link}${rest}` : rest
  return [name.replace(/ or /g, '; '), explanation, ...others]
}
