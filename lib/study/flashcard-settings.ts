import { useEffect } from 'react'
import type { SettingKey, SettingValue, SettingValues } from '@/lib/database/setting-list'
import { readSetting, subscribeSettings, writeSetting, writeSettings } from '@/lib/database/settings'
import { devWarn } from '@/lib/dev-log'
import { on } from '@/lib/events'
import { useStore } from '@/lib/store'
import {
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
import { parseDeckRoundSize, type DeckRoundSize } from './deck-round-size'

/** Everything about cards and rounds that can be chosen, and where it is stored. */
const KEYS = {
  fcMode: 'fc_mode',
  direction: 'fc_direction',
  order: 'fc_shuffle',
  missedMode: 'fc_missed',
  deckRound: 'fc_deck_round',

  exampleMode: 'fc_show_example',
  randomizeExample: 'fc_randomize_example',
  autoPlayWord: 'fc_autoplay',
  autoPlayExample: 'fc_autoplay_example',
  pinyinFront: 'fc_show_pinyin_front',
  showTraditional: 'fc_show_traditional',
  showMeasureWord: 'fc_show_measure_word',

  strokeGrid: 'fc_stroke_grid',
  strokeOutline: 'fc_stroke_outline',
  strokePinyin: 'fc_stroke_pinyin',
  strokeMeaning: 'fc_stroke_meaning',
  strokeShowHanzi: 'fc_stroke_show_hanzi',
  strokeLeniency: 'fc_stroke_leniency',
  strokeHintAfter: 'fc_stroke_hint_after',
  strokeAudio: 'fc_stroke_autoplay',
  strokeScript: 'fc_stroke_script',
  showStrokeCount: 'fc_show_stroke_count',
} as const satisfies Record<string, SettingKey>

type Name = keyof typeof KEYS

export type FlashcardValues = { [Key in Name]: SettingValue<(typeof KEYS)[Key]> }

type Setters = { [Key in Name as `set${Capitalize<Key>}`]: (value: FlashcardValues[Key]) => void }

interface Styles {
  savedPresets: readonly SavedPreset[]
  activePreset: PresetRef
  /** The active style is a saved one, and cards show something else by now. */
  presetEdited: boolean
}

const PRESETS_KEY = 'fc_presets'
const LOCAL_KEY = 'fc_preset_local'

const names = Object.keys(KEYS) as Name[]
const keys: SettingKey[] = [...names.map((name) => KEYS[name]), PRESETS_KEY, LOCAL_KEY]

const isCardValue = (name: Name) => (PRESET_FIELDS as readonly Name[]).includes(name)

const setters = Object.fromEntries(
  names.map((name) => [
    `set${name[0]!.toUpperCase()}${name.slice(1)}`,
    (value: never) => {
      if (!isCardValue(name)) return writeSetting(KEYS[name], value)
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

function setDeckRound(size: DeckRoundSize): void {
  if (parseDeckRoundSize(String(size)) === size) writeSetting('fc_deck_round', size)
  else devWarn(`fc_deck_round: refused ${size}`)
}

export type FlashcardSettings = FlashcardValues & Setters & Styles & typeof styleActions

const actions = { ...setters, setDeckRound, ...styleActions }

interface Stored {
  /** As the texts say, but for what a style decides: that follows the active style. */
  all: FlashcardValues
  saved: readonly SavedPreset[]
  state: PresetLocal
  values: PresetValues
}

let known: unknown[] | undefined
let stored: Stored
let settings: FlashcardSettings

/** The same records until one of the settings changes. */
function readAll(): Stored {
  const latest = keys.map(readSetting)
  if (latest.some((value, i) => value !== known?.[i])) {
    known = latest
    const all = Object.fromEntries(names.map((name, i) => [name, latest[i]])) as unknown as FlashcardValues
    const saved = parseSavedPresets(readSetting(PRESETS_KEY))
    const { state, values } = parsePresetLocal(readSetting(LOCAL_KEY), saved, pickCardValues(all))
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

const pickCardValues = (all: FlashcardValues) =>
  Object.fromEntries(PRESET_FIELDS.map((field) => [field, all[field]])) as PresetValues

/** Writes what has changed, as one. */
function store({ saved, state, values }: Partial<Omit<Stored, 'all'>>): void {
  const next: SettingValues = {}
  if (saved) next[PRESETS_KEY] = serializeSavedPresets(saved)
  if (state) next[LOCAL_KEY] = serializePresetLocal(state)
  if (values)
    Object.assign(next, Object.fromEntries(PRESET_FIELDS.map((field) => [KEYS[field], values[field]])))
  // an unchanged list would count as edited
  const isChanged = ([key, value]: [string, unknown]) => readSetting(key as SettingKey) !== value
  writeSettings(Object.fromEntries(Object.entries(next).filter(isChanged)))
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
