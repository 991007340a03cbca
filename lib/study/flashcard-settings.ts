import { useEffect } from 'react'
import { readSetting, subscribeSettings, writeSetting, writeSettings } from '@/lib/database/settings'
import { on } from '@/lib/events'
import { useStore } from '@/lib/store'
import {
  CARD_CHOICES,
  PRESET_FIELDS,
  applyEdit,
  deletePreset,
  isEdited,
  newPresetId,
  parsePresetLocal,
  parseSavedPresets,
  renamePreset,
  saveAsPreset,
  selectPreset,
  serializePresetLocal,
  serializeSavedPresets,
  updateActivePreset,
  type PresetLocal,
  type PresetRef,
  type PresetValues,
  type SavedPreset,
} from './card-styles'
import { DECK_ROUND_KEY, parseDeckRoundSize, setDeckRoundSize } from './deck-round-size'
import { practiceModes } from './practice-modes'

/** The first value is the default. Earlier versions of the app stored some choices as "true" or "false". */
const oneOf =
  <Value extends string>(values: readonly [Value, ...Value[]], older: Record<string, Value> = {}) =>
  (text: string): Value =>
    values.find((value) => value === text) ?? older[text] ?? values[0]

const onUnlessFalse = (text: string) => text !== 'false'
const offUnlessTrue = (text: string) => text === 'true'

const autoPlay = oneOf(CARD_CHOICES.autoPlayWord, { true: 'front' })

/** Everything about cards and rounds that can be chosen: where it is stored, and how the stored text reads. */
const SETTINGS = {
  fcMode: ['fc_mode', oneOf(practiceModes)],
  direction: ['fc_direction', oneOf(CARD_CHOICES.direction)],
  order: ['fc_shuffle', oneOf(['shuffled', 'inorder', 'weak'], { true: 'weak', false: 'inorder' })],
  missedMode: ['fc_missed', oneOf(['spaced', 'onepass', 'soon', 'endround'])],
  deckRound: [DECK_ROUND_KEY, parseDeckRoundSize],

  exampleMode: ['fc_show_example', oneOf(CARD_CHOICES.exampleMode, { true: 'front', false: 'off' })],
  randomizeExample: ['fc_randomize_example', onUnlessFalse],
  autoPlayWord: ['fc_autoplay', autoPlay],
  autoPlayExample: ['fc_autoplay_example', autoPlay],
  pinyinFront: ['fc_show_pinyin_front', oneOf(CARD_CHOICES.pinyinFront, { true: 'word' })],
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

interface Styles {
  savedPresets: readonly SavedPreset[]
  activePreset: PresetRef
  /** The active style is a saved one, and cards show something else by now. */
  presetEdited: boolean
}

const PRESETS_KEY = 'fc_presets'
const LOCAL_KEY = 'fc_preset_local'

const names = Object.keys(SETTINGS) as Name[]
const keys = [...names.map((name) => SETTINGS[name][0]), PRESETS_KEY, LOCAL_KEY]

const isCardValue = (name: Name) => (PRESET_FIELDS as readonly Name[]).includes(name)

const setters = Object.fromEntries(
  names.map((name) => [
    `set${name[0]!.toUpperCase()}${name.slice(1)}`,
    (value: unknown) => {
      if (!isCardValue(name)) return writeSetting(SETTINGS[name][0], String(value))
      const { saved, state, values } = readAll()
      const edited = { ...values, [name]: value }
      store({ state: applyEdit(state, saved, edited), values: edited })
    },
  ]),
) as unknown as Setters

const styleActions = {
  selectPreset(ref: PresetRef) {
    const { state, saved } = readAll()
    const selection = selectPreset(state, saved, ref)
    if (selection) store(selection)
  },
  savePreset(name: string) {
    const { state, saved, values } = readAll()
    store(saveAsPreset(state, saved, name, newPresetId(), values))
  },
  updatePreset() {
    const { state, saved, values } = readAll()
    store(updateActivePreset(state, saved, values))
  },
  renamePreset: (id: string, name: string) => store({ saved: renamePreset(readAll().saved, id, name) }),
  deletePreset(id: string) {
    const { state, saved, values } = readAll()
    store(deletePreset(state, saved, id, values))
  },
}

export type FlashcardSettings = FlashcardValues & Setters & Styles & typeof styleActions

const actions = { ...setters, setDeckRound: setDeckRoundSize, ...styleActions }

interface Stored {
  /** As the texts say, but for what a style decides: that follows the active style. */
  all: FlashcardValues
  saved: readonly SavedPreset[]
  state: PresetLocal
  values: PresetValues
}

let texts: string[] | undefined
let stored: Stored
let settings: FlashcardSettings

/** The same records until one of the settings changes. */
function readAll(): Stored {
  const latest = keys.map((key) => readSetting(key, ''))
  if (latest.some((text, i) => text !== texts?.[i])) {
    texts = latest
    const all = readValues(latest)
    const [savedText, localText] = latest.slice(names.length) as [string, string]
    const saved = parseSavedPresets(savedText)
    const { state, values } = parsePresetLocal(localText, saved, pickCardValues(all))
    stored = { all: { ...all, ...values }, saved, state, values }
    settings = {
      ...stored.all,
      savedPresets: saved,
      activePreset: state.active,
      presetEdited: isEdited(state, saved, values),
      ...actions,
    }
  }
  return stored
}

const readValues = (from: string[]) =>
  Object.fromEntries(
    names.map((name, i) => [name, SETTINGS[name][1](from[i]!)]),
  ) as unknown as FlashcardValues

const pickCardValues = (all: FlashcardValues) =>
  Object.fromEntries(PRESET_FIELDS.map((field) => [field, all[field]])) as PresetValues

/** Writes what has changed, as one. */
function store({ saved, state, values }: Partial<Omit<Stored, 'all'>>): void {
  const next: Record<string, string> = {}
  if (saved) next[PRESETS_KEY] = serializeSavedPresets(saved)
  if (state) next[LOCAL_KEY] = serializePresetLocal(state)
  for (const field of values ? PRESET_FIELDS : []) {
    const [key, parse] = SETTINGS[field]
    if (parse(readSetting(key, '')) !== values![field]) next[key] = String(values![field])
  }
  // an unchanged list would count as edited
  writeSettings(
    Object.fromEntries(Object.entries(next).filter(([key, text]) => readSetting(key, '') !== text)),
  )
}

/** Stores what followed from styles that another device has changed. */
export function settleStyles(): void {
  const { state, values } = readAll()
  store({ state, values })
}

export function getFlashcardSettings(): FlashcardSettings {
  readAll()
  return settings
}

/** For screens: what cards show and how rounds go, and the way to change it. */
export function useFlashcardSettings(): FlashcardSettings {
  useEffect(() => {
    settleStyles()
    return on('srs-changed', settleStyles)
  }, [])
  return useStore({ get: getFlashcardSettings, subscribe: subscribeSettings })
}
