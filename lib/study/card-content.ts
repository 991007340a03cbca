import { lookupEntry } from '@/lib/dictionary/lookup'
import type { Word, WordExample } from '@/lib/dictionary/entry'
import type { ActiveSessionState } from '@/lib/active-session'
import type { DeckExamples } from './deck-content'
import type { FlashcardValues } from './flashcard-settings'

/** What stands on a card. */
export interface CardSpec {
  word: Word
  hanzi: string
  traditional: string | null
  pinyin: string
  senses: string[]
  measure: string | null
  example: CardExample | null
}

export type CardExample = Pick<WordExample, 'zh' | 'tokens' | 'noAudio'> & {
  pinyin?: string
  en?: string
  /** It has a recording of its own. */
  clipUrl?: string
}

/** What of a card can be seen. */
export type CardVisibility = Record<
  'hanzi' | 'pinyin' | 'defs' | 'measure' | 'exampleZh' | 'examplePinyin' | 'exampleEn',
  boolean
>

const MAX_SENSES = 3

export function senseLines(definitions: string[]): string[] {
  const lines = definitions.slice(0, MAX_SENSES)
  return lines.length > 1 ? lines.map((line, i) => `${i + 1}. ${line}`) : lines
}

export const measureLine = (zh: string, pinyin: string): string => `Measure: ${zh}${pinyin && ` (${pinyin})`}`

/** Null for a word that the dictionary lacks. `published` examples go before the dictionary's. */
export function cardSpec(
  entryId: string,
  exampleIdx: ActiveSessionState['exampleIdx'],
  settings: FlashcardValues,
  published?: DeckExamples,
): CardSpec | null {
  const word = lookupEntry(entryId)
  return word && wordSpec(word, exampleIdx, settings, published)
}

export function wordSpec(
  word: Word,
  exampleIdx: ActiveSessionState['exampleIdx'],
  settings: FlashcardValues,
  published?: DeckExamples,
): CardSpec {
  const { simplified, traditional, measureWord } = word
  return {
    word,
    hanzi: simplified,
    traditional: settings.showTraditional && traditional !== simplified ? traditional || null : null,
    pinyin: word.pinyin,
    senses: senseLines(word.definitions),
    measure: settings.showMeasureWord && measureWord ? measureLine(measureWord.zh, measureWord.pinyin) : null,
    example:
      settings.exampleMode === 'off'
        ? null
        : (published?.get(word.id) ?? chosenExample(word, exampleIdx, settings.randomizeExample)),
  }
}

/** Chance decides once for a round: a card that comes back has the example that it had. */
function chosenExample(
  { simplified, examples = [] }: Word,
  exampleIdx: ActiveSessionState['exampleIdx'],
  random: boolean,
) {
  if (examples.length === 0) return null
  const index = random ? (exampleIdx[simplified] ??= Math.floor(Math.random() * examples.length)) : 0
  return examples[index] ?? examples[0]!
}

/** Whether the Chinese side of a card comes first. Where both may, chance decides once for a round. */
export function isChineseFirst(
  entryId: string,
  round: ActiveSessionState,
  direction: FlashcardValues['direction'],
): boolean {
  if (direction !== 'mixed') return direction === 'cn-en'
  const directions = (round.directions ??= {})
  return (directions[entryId] ??= Math.random() < 0.5 ? 'cn-en' : 'en-cn') === 'cn-en'
}

export function cardVisibility(
  chineseFirst: boolean,
  revealed: boolean,
  { pinyinFront, exampleMode }: Pick<FlashcardValues, 'pinyinFront' | 'exampleMode'>,
): CardVisibility {
  const chinese = revealed || chineseFirst
  const english = revealed || !chineseFirst
  const example = revealed || exampleMode === 'front'
  return {
    hanzi: chinese,
    pinyin: revealed || (chineseFirst && pinyinFront !== 'off'),
    defs: english,
    measure: revealed,
    exampleZh: chinese && example,
    examplePinyin: revealed || (chineseFirst && example && pinyinFront === 'both'),
    exampleEn: english && example,
  }
}

/** What a screen reader says of the question. A voice that reads the Chinese needs no pinyin. */
export function frontLabel({ hanzi, senses, example }: CardSpec, shows: CardVisibility): string {
  const texts = shows.hanzi
    ? [hanzi, shows.exampleZh && example?.zh]
    : [...senses, shows.exampleEn && example?.en]
  return texts.filter(Boolean).join('. ')
}

/** And of the answer: the other side, without an example. */
export const answerLabel = ({ hanzi, senses }: CardSpec, chineseFirst: boolean): string =>
  chineseFirst ? senses.join('. ') : hanzi
