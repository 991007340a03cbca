import { isRecord } from '@/lib/is-record'
import { devWarn, errorMessage } from '@/lib/dev-log'

// A card style is a named choice of what cards show and play. The learner has one active: a built-in one, a saved one,
// or "Custom", which is whatever was chosen by hand. Nothing here changes what it is given.

/** What a style decides. The first of each is the default. */
export const CARD_CHOICES = {
  direction: ['cn-en', 'en-cn', 'mixed'],
  pinyinFront: ['off', 'word', 'both'],
  exampleMode: ['front', 'back', 'off'],
  randomizeExample: [true, false],
  showTraditional: [false, true],
  showMeasureWord: [false, true],
  autoPlayWord: ['off', 'flip', 'front'],
  autoPlayExample: ['off', 'flip', 'front'],
} as const

type Field = keyof typeof CARD_CHOICES
export type PresetValues = { [Key in Field]: (typeof CARD_CHOICES)[Key][number] }
export const PRESET_FIELDS = Object.keys(CARD_CHOICES) as Field[]

export interface SavedPreset {
  id: string
  name: string
  values: PresetValues
}

export type PresetRef = { kind: 'custom' } | { kind: 'builtin' | 'saved'; id: string }

/** What is chosen on this device. */
export interface PresetLocal {
  active: PresetRef
  /** What "Custom" stands for. */
  custom: PresetValues
  /** Of saved styles, by id: changes that aren't saved yet. */
  drafts: Record<string, PresetValues>
}

type Selection = { state: PresetLocal; values: PresetValues }
type Saved = readonly SavedPreset[]

const CUSTOM: PresetRef = { kind: 'custom' }
export const MAX_PRESET_NAME = 30

/** The choices that a stored record has; the default for each that it lacks. Null when there is no record. */
export function parseValues(stored: unknown): PresetValues | null {
  if (!isRecord(stored)) return null
  return Object.fromEntries(
    PRESET_FIELDS.map((field) => {
      const choices: readonly unknown[] = CARD_CHOICES[field]
      return [field, choices.includes(stored[field]) ? stored[field] : choices[0]]
    }),
  ) as PresetValues
}

export const DEFAULT_PRESET_VALUES = parseValues({})!

const builtin = (id: string, name: string, description: string, values: Partial<PresetValues> = {}) => ({
  id,
  name,
  description,
  values: { ...DEFAULT_PRESET_VALUES, ...values },
})

export const BUILTIN_PRESETS = [
  builtin('reading', 'Reading', 'Chinese first, example on the front'),
  builtin('beginner', 'Beginner', 'Pinyin shown, example after the flip', {
    pinyinFront: 'word',
    exampleMode: 'back',
  }),
  builtin('meaning', 'English first', 'See the meaning, recall the Chinese', { direction: 'en-cn' }),
  builtin('listening', 'Listening', 'The word plays as the card appears', {
    autoPlayWord: 'front',
    autoPlayExample: 'front',
  }),
]

export const sameValues = (a: PresetValues, b: PresetValues): boolean =>
  PRESET_FIELDS.every((field) => a[field] === b[field])

const cleanName = (name: string): string => name.trim().slice(0, MAX_PRESET_NAME)

export const newPresetId = (): string =>
  `p${Date.now().toString(36)}${Array.from({ length: 5 }, () => Math.floor(Math.random() * 36).toString(36)).join('')}`

// --- Which one is active

export const presetKey = (ref: PresetRef): string =>
  ref.kind === 'custom' ? 'custom' : `${ref.kind}:${ref.id}`

function parsePresetKey(key: unknown): PresetRef | null {
  if (key === 'custom') return CUSTOM
  const [, kind, id] = /^(builtin|saved):(.+)$/s.exec(String(key)) ?? []
  return kind && id ? { kind: kind as 'builtin' | 'saved', id } : null
}

const withId = <Preset extends { id: string }>(presets: readonly Preset[], id: string) =>
  presets.find((preset) => preset.id === id)

const findBuiltin = (ref: PresetRef) => (ref.kind === 'builtin' ? withId(BUILTIN_PRESETS, ref.id) : undefined)
const findSaved = (ref: PresetRef, saved: Saved) => (ref.kind === 'saved' ? withId(saved, ref.id) : undefined)

const draftOf = ({ drafts }: PresetLocal, id: string) => (Object.hasOwn(drafts, id) ? drafts[id] : undefined)
const withDraft = (drafts: PresetLocal['drafts'], id: string, values: PresetValues) => ({
  ...drafts,
  [id]: { ...values },
})
const withoutDraft = (drafts: PresetLocal['drafts'], id: string) => keepDrafts(drafts, (key) => key !== id)
const keepDrafts = (drafts: PresetLocal['drafts'], keep: (id: string) => boolean) =>
  Object.fromEntries(Object.entries(drafts).filter(([id]) => keep(id)))

const toCustom = (state: PresetLocal, values: PresetValues): PresetLocal => ({
  ...state,
  active: CUSTOM,
  custom: { ...values },
})

export function initialPresetLocal(values: PresetValues): PresetLocal {
  const match = BUILTIN_PRESETS.find((preset) => sameValues(preset.values, values))
  return { active: match ? { kind: 'builtin', id: match.id } : CUSTOM, custom: { ...values }, drafts: {} }
}

/**
 * Brings the selection in line with the saved styles and with what cards show now, after either came from elsewhere.
 * A saved style without changes of this device is followed.
 */
export function reconcile(local: PresetLocal, saved: Saved, values: PresetValues): Selection {
  const state = { ...local, drafts: keepDrafts(local.drafts, (id) => !!withId(saved, id)) }
  const style = findSaved(state.active, saved)
  if (!style) {
    const kept = findBuiltin(state.active)
    return { state: kept && sameValues(kept.values, values) ? state : toCustom(state, values), values }
  }
  if (!sameValues(style.values, values) && !draftOf(state, style.id)) return { state, values: style.values }
  return { state: applyEdit(state, saved, values), values }
}

/** Null when there is no such style. */
export function selectPreset(local: PresetLocal, saved: Saved, ref: PresetRef): Selection | null {
  const style = findSaved(ref, saved)
  const values =
    ref.kind === 'custom'
      ? local.custom
      : style
        ? (draftOf(local, style.id) ?? style.values)
        : findBuiltin(ref)?.values
  return values ? { state: { ...local, active: ref }, values } : null
}

/** `values` are those after the edit. */
export function applyEdit(local: PresetLocal, saved: Saved, values: PresetValues): PresetLocal {
  const style = findSaved(local.active, saved)
  if (!style) return toCustom(local, values)
  const { drafts } = local
  return {
    ...local,
    drafts: sameValues(style.values, values)
      ? withoutDraft(drafts, style.id)
      : withDraft(drafts, style.id, values),
  }
}

export function isEdited({ active }: PresetLocal, saved: Saved, values: PresetValues): boolean {
  const style = findSaved(active, saved)
  return !!style && !sameValues(style.values, values)
}

// --- What they are called

const CUSTOM_NAME = 'Custom'

export function presetLabel(
  ref: PresetRef,
  saved: Saved,
  edited = false,
): { name: string; description: string } {
  const known = findBuiltin(ref)
  if (known) return { name: known.name, description: known.description }
  const style = findSaved(ref, saved)
  if (!style) return { name: CUSTOM_NAME, description: 'Your own settings' }
  return { name: style.name, description: edited ? 'Changed, not saved yet' : 'Your saved style' }
}

export type NameCheck = { ok: true; name: string } | { ok: false; reason: 'empty' | 'taken' }

/** `ownId` is the style that is given a new name. */
export function checkPresetName(typed: string, saved: Saved, ownId?: string): NameCheck {
  const name = cleanName(typed)
  if (!name) return { ok: false, reason: 'empty' }
  const others = [...BUILTIN_PRESETS, { name: CUSTOM_NAME }, ...saved.filter(({ id }) => id !== ownId)]
  const isTaken = others.some((other) => other.name.toLocaleLowerCase() === name.toLocaleLowerCase())
  return isTaken ? { ok: false, reason: 'taken' } : { ok: true, name }
}

// --- Saving them

type Changed = { saved: Saved; state: PresetLocal }

export function saveAsPreset(
  local: PresetLocal,
  saved: Saved,
  name: string,
  id: string,
  values: PresetValues,
): Changed {
  const { active, drafts } = local
  return {
    saved: [...saved, { id, name: cleanName(name), values: { ...values } }],
    state: {
      ...local,
      active: { kind: 'saved', id },
      drafts: active.kind === 'saved' ? withoutDraft(drafts, active.id) : drafts,
    },
  }
}

export function updateActivePreset(local: PresetLocal, saved: Saved, values: PresetValues): Changed {
  const style = findSaved(local.active, saved)
  if (!style) return { saved, state: local }
  return {
    saved: saved.map((preset) => (preset === style ? { ...preset, values: { ...values } } : preset)),
    state: { ...local, drafts: withoutDraft(local.drafts, style.id) },
  }
}

export function renamePreset(saved: Saved, id: string, newName: string): Saved {
  const name = cleanName(newName)
  return name ? saved.map((preset) => (preset.id === id ? { ...preset, name } : preset)) : saved
}

export function deletePreset(local: PresetLocal, saved: Saved, id: string, values: PresetValues): Changed {
  const state = { ...local, drafts: withoutDraft(local.drafts, id) }
  const isActive = local.active.kind === 'saved' && local.active.id === id
  return {
    saved: saved.filter((preset) => preset.id !== id),
    state: isActive ? toCustom(state, values) : state,
  }
}

// --- Stored texts

export const serializeSavedPresets = (saved: Saved): string =>
  JSON.stringify(saved.map(({ id, name, values }) => ({ id, name, values })))

/** What can't be read is left out. */
export function parseSavedPresets(text: string | null): SavedPreset[] {
  if (!text) return []
  let stored: unknown
  try {
    stored = JSON.parse(text)
  } catch (error) {
    devWarn(`Presets: stored list is not JSON (${errorMessage(error)}), using none`)
    return []
  }
  if (!Array.isArray(stored)) {
    devWarn('Presets: stored list is not an array, using none')
    return []
  }
  const saved: SavedPreset[] = []
  for (const item of stored as unknown[]) {
    const { id, name: storedName, values: storedValues } = isRecord(item) ? item : {}
    if (typeof id !== 'string' || !id || typeof storedName !== 'string') {
      devWarn('Presets: skipped a stored preset without an id or name')
      continue
    }
    const name = cleanName(storedName)
    const values = parseValues(storedValues)
    if (!name || !values) devWarn(`Presets: skipped stored preset ${id}: empty name or no values`)
    else if (withId(saved, id)) devWarn(`Presets: skipped a second stored preset with id ${id}`)
    else saved.push({ id, name, values })
  }
  return saved
}

export const serializePresetLocal = ({ active, custom, drafts }: PresetLocal): string =>
  JSON.stringify({ active: presetKey(active), custom, drafts })

export function parsePresetLocal(text: string | null, saved: Saved, values: PresetValues): Selection {
  return reconcile((text && readPresetLocal(text, values)) || initialPresetLocal(values), saved, values)
}

function readPresetLocal(text: string, values: PresetValues): PresetLocal | null {
  try {
    const stored: unknown = JSON.parse(text)
    if (!isRecord(stored)) throw new Error('not an object')
    const active = parsePresetKey(stored.active)
    if (!active) throw new Error('no active preset')
    const drafts = Object.entries(isRecord(stored.drafts) ? stored.drafts : {}).flatMap(([id, draft]) => {
      const kept = parseValues(draft)
      return kept ? [[id, kept] as const] : []
    })
    return { active, custom: parseValues(stored.custom) ?? { ...values }, drafts: Object.fromEntries(drafts) }
  } catch (error) {
    devWarn(
      `Presets: stored selection unreadable (${errorMessage(error)}), starting from the current settings`,
    )
    return null
  }
}
