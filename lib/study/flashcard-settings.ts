import { readSetting, subscribeSettings, writeSetting } from '@/lib/database/settings'
import { useStore } from '@/lib/store'
import { DECK_ROUND_KEY, parseDeckRoundSize, setDeckRoundSize } from './deck-round-size'

/** The first value is the default. Earlier versions of the app stored some choices as "true" or "false". */
const oneOf =
  <Value extends string>(values: readonly [Value, ...Value[]], older: Record<string, Value> = {}) =>
  (text: string): Value =>
    values.find((value) => value === text) ?? older[text] ?? values[0]

const onUnlessFalse = (text: string) => text !== 'false'
const offUnlessTrue = (text: string) => text === 'true'

const autoPlay = oneOf(['off', 'flip', 'front'], { true: 'front' })

/** Everything about cards and rounds that can be chosen: where it is stored, and how the stored text reads. */
const SETTINGS = {
  fcMode: ['fc_mode', oneOf(['vocabulary', 'strokes'])],
  direction: ['fc_direction', oneOf(['cn-en', 'en-cn', 'mixed'])],
  order: ['fc_shuffle', oneOf(['shuffled', 'inorder', 'weak'], { true: 'weak', false: 'inorder' })],
  missedMode: ['fc_missed', oneOf(['spaced', 'onepass', 'soon', 'endround'])],
  deckRound: [DECK_ROUND_KEY, parseDeckRoundSize],

  exampleMode: ['fc_show_example', oneOf(['front', 'back', 'off'], { true: 'front', false: 'off' })],
  randomizeExample: ['fc_randomize_example', onUnlessFalse],
  autoPlayWord: ['fc_autoplay', autoPlay],
  autoPlayExample: ['fc_autoplay_example', autoPlay],
  pinyinFront: ['fc_show_pinyin_front', oneOf(['off', 'word', 'both'], { true: 'word' })],
  showTraditional: ['fc_show_traditional', offUnlessTrue],
  showMeasureWord: ['fc_show_measure_word', offUnlessTrue],

  strokeGrid: ['fc_stroke_grid', onUnlessFalse],
  strokeOutline: ['fc_stroke_outline', onUnlessFalse],
  strokePinyin: ['fc_stroke_pinyin', onUnlessFalse],
  strokeMeaning: ['fc_stroke_meaning', onUnlessFalse],
  strokeShowHanzi: ['fc_stroke_show_hanzi', onUnlessFalse],
  strokeLeniency: ['fc_stroke_leniency', oneOf(['normal', 'strict', 'lenient'])],
  /** So many misses of one stroke, and it is shown; 0 for never. */
  strokeHintAfter: ['fc_stroke_hint_after', (text: string) => (/^\d+$/.test(text) ? Number(text) : 3)],
  strokeAudio: ['fc_stroke_autoplay', oneOf(['after', 'before', 'off'], { true: 'after', false: 'off' })],
  strokeScript: ['fc_stroke_script', oneOf(['simplified', 'traditional'])],
  showStrokeCount: ['fc_show_stroke_count', offUnlessTrue],
} as const

type Name = keyof typeof SETTINGS

export type FlashcardValues = { [Key in Name]: ReturnType<(typeof SETTINGS)[Key][1]> }

type Setters = { [Key in Name as `set${Capitalize<Key>}`]: (value: FlashcardValues[Key]) => void }

export type FlashcardSettings = FlashcardValues & Setters

const names = Object.keys(SETTINGS) as Name[]

const setters = Object.fromEntries(
  names.map((name) => [
    `set${name[0]!.toUpperCase()}${name.slice(1)}`,
    (value: unknown) => writeSetting(SETTINGS[name][0], String(value)),
  ]),
) as unknown as Setters

const readAll = (texts: string[]) =>
  Object.fromEntries(
    names.map((name, i) => [name, SETTINGS[name][1](texts[i]!)]),
  ) as unknown as FlashcardValues

let texts: string[] | undefined
let settings: FlashcardSettings

/** The same record until one of the settings changes. */
export function getFlashcardSettings(): FlashcardSettings {
  const stored = names.map((name) => readSetting(SETTINGS[name][0], ''))
  if (stored.some((text, i) => text !== texts?.[i])) {
    texts = stored
    settings = { ...readAll(stored), ...setters, setDeckRound: setDeckRoundSize }
  }
  return settings
}

/** For screens: what cards show and how rounds go, and the way to change it. */
export const useFlashcardSettings = (): FlashcardSettings =>
  useStore({ get: getFlashcardSettings, subscribe: subscribeSettings })
