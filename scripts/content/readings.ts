import { withoutToneMarks } from '../dictionary/pinyin'
import type { Lexicon } from './lexicon'

/** A word between its neighbours; '' where a sentence or clause begins or ends. */
export interface Context {
  before: string
  /** How the word before is read, as it may have several readings, too. */
  beforePinyin: string
  word: string
  after: string
  /** Everything before the word in its clause. */
  clause: string
}

type Rule = [reading: string, holds: (context: Context, lexicon: Lexicon) => boolean]

const always = () => true
const isAfterNoun: Rule[1] = ({ before }, lexicon) => isType(before, /\bnoun/, lexicon)
/** Words for places that the dictionary doesn't have as nouns: 高速上, 台上. */
const isAfterPlace: Rule[1] = (context, lexicon) =>
  /^(?:高速|[台场])$/.test(context.before) || isAfterNoun(context, lexicon)
const isCounted: Rule[1] = ({ before }, lexicon) =>
  /^(?:[这那哪几每各某两半多]|另一|好几)$/.test(before) || isType(before, /^number/, lexicon)

/** Words that are read in more than one way in everyday sentences. The first rule that holds decides. */
const RULES: Record<string, Rule[]> = {
  得: [
    [
      'de',
      ({ before, beforePinyin }, lexicon) => isType(before, /\bverb|\badjective/, lexicon, beforePinyin),
    ],
    ['de', ({ after }) => /^(?:很|太|非常|特别|真|更|最|不|这么|那么)$/.test(after)],
    ['dé', ({ after }) => /^[了过第奖]/.test(after)],
    ['děi', ({ before, after }) => before !== '' || after !== ''],
  ],
  地: [
    ['dì', ({ before, after }) => /^[这那扫拖擦]?$/.test(before) || after === ''],
    ['de', always],
  ],
  过: [
    ['guò', ({ before, after }) => /^[不没别]$/.test(before) || /^(?:生日|[年节桥江河]$)/.test(after)],
    [
      'guo',
      ({ before, beforePinyin }, lexicon) => isType(before, /\bverb|\badjective/, lexicon, beforePinyin),
    ],
    ['guò', always],
  ],
  上: [
    ['shàng', ({ before, after }) => /[年周]$/.test(before) || /^[个次周]$|[大中小]学$|幼儿园$/.test(after)],
    ['shang', isAfterPlace],
  ],
  里: [
    // the mile: 千里, 几里路
    ['lǐ', (context, lexicon) => /^[往朝向]?$/.test(context.before) || isCounted(context, lexicon)],
    ['li', always],
  ],
  乐: [['lè', always]],
  着: [['zháo', ({ before }) => /^[不没得]$/.test(before)]],
  只: [
    ['zhī', isCounted],
    ['zhǐ', always],
  ],
  种: [
    ['zhòng', (context, lexicon) => context.before !== '' && !isCounted(context, lexicon)],
    ['zhǒng', always],
  ],
  长: [['zhǎng', ({ after }) => /^[得高大出成满胖]$/.test(after)]],
  假: [['jià', ({ clause }) => /[请放休]/.test(clause)]],
  空: [
    ['kòng', ({ before }) => /^没?有$/.test(before)],
    ['kōng', always],
  ],
  觉: [['jiào', always]],
  啊: [
    ['ā', ({ clause }) => clause === ''],
    ['a', always],
  ],
  嗯: [['èn', always]],
  重: [['zhòng', always]],
  为: [['wèi', always]],
}

const TITLES = /^(?:先生|女士|小姐|老师|医生|大夫|经理|主任|教授|师傅|阿姨|叔叔|律师|总)$/

export function readingInContext(context: Context, lexicon: Lexicon): string | undefined {
  const { word, before, after } = context
  const rule = RULES[word]?.find(([, holds]) => holds(context, lexicon))
  if (rule) return rule[0]
  const [entry] = lexicon.entries(word)
  if (!entry) return undefined
  // 看看, 试试: the second time without a tone
  if (word === before && word.length === 1 && isType(word, /^verb/, lexicon))
    return withoutToneMarks(entry.pinyin)
  if ((before === '姓' || TITLES.test(after)) && isSurname(word, lexicon)) return capitalised(entry.pinyin)
  return entry.pinyin
}

export const capitalised = (pinyin: string) => pinyin[0]!.toUpperCase() + pinyin.slice(1)

/** Some people are called so, too, but a 新老师 is a new teacher. */
const HARDLY_SURNAMES = new Set('和也年后能从时向别连还新全怕随立相真富好多对是有在给跟比被')

const isSurname = (word: string, lexicon: Lexicon) =>
  !HARDLY_SURNAMES.has(word) &&
  lexicon.entries(word).some(({ definitions }) => definitions.some((sense) => sense.startsWith('surname')))

function isType(word: string, type: RegExp, lexicon: Lexicon, pinyin = ''): boolean {
  const entries = lexicon.entries(word)
  const entry = entries.find((candidate) => candidate.pinyin === pinyin) ?? entries[0]
  return type.test(entry?.type ?? '')
}
