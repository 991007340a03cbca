import { beforeAll, beforeEach, expect, test } from 'vitest'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { getDb, getSetting, setSetting } from '@/lib/database/connection'
import { rereadSettings } from '@/lib/database/settings'
import { clearDevLogs, getDevLogs } from '@/lib/dev-log'
import {
  checkPresetName,
  DEFAULT_PRESET_VALUES as defaults,
  parsePresetLocal,
  parseSavedPresets,
  presetLabel,
  serializeSavedPresets,
} from './card-styles'
import { getFlashcardSettings, settleStyles } from './flashcard-settings'

beforeAll(openTestDatabase)
beforeEach(() => {
  getDb().exec('DELETE FROM settings')
  rereadSettings()
  clearDevLogs()
})

const label = () => {
  const { activePreset, savedPresets, presetEdited } = getFlashcardSettings()
  const { name, description } = presetLabel(activePreset, savedPresets, presetEdited)
  return `${name}: ${description}`
}
const pick = (kind: 'builtin' | 'saved', id: string) => getFlashcardSettings().selectPreset({ kind, id })

test('an edit moves a built-in style to Custom, which keeps it', () => {
  expect(label()).toBe('Reading: Chinese first, example on the front')
  pick('builtin', 'beginner')
  expect(getFlashcardSettings()).toMatchObject({ pinyinFront: 'word', exampleMode: 'back' })
  getFlashcardSettings().setAutoPlayWord('flip')
  expect(label()).toBe('Custom: Your own settings')
  pick('builtin', 'beginner')
  expect(getFlashcardSettings().autoPlayWord).toBe('off')
  getFlashcardSettings().selectPreset({ kind: 'custom' })
  expect(getFlashcardSettings()).toMatchObject({ pinyinFront: 'word', autoPlayWord: 'flip' })
  getFlashcardSettings().setOrder('weak')
  getFlashcardSettings().selectPreset({ kind: 'builtin', id: 'gone' })

  rereadSettings()
  expect(getFlashcardSettings()).toMatchObject({ pinyinFront: 'word', autoPlayWord: 'flip', order: 'weak' })
  expect(label()).toBe('Custom: Your own settings')
})

test('a saved style keeps its edits as a draft until it is updated', () => {
  getFlashcardSettings().setDirection('mixed')
  getFlashcardSettings().savePreset(' Evening ')
  const { id } = getFlashcardSettings().savedPresets[0]!
  expect(label()).toBe('Evening: Your saved style')

  getFlashcardSettings().setShowTraditional(true)
  expect(label()).toBe('Evening: Changed, not saved yet')
  pick('builtin', 'reading')
  pick('saved', id)
  expect(getFlashcardSettings()).toMatchObject({ showTraditional: true, presetEdited: true })
  getFlashcardSettings().setShowTraditional(false)
  expect(label()).toBe('Evening: Your saved style')

  getFlashcardSettings().setShowTraditional(true)
  getFlashcardSettings().updatePreset()
  expect(getFlashcardSettings().savedPresets).toEqual([
    { id, name: 'Evening', values: { ...defaults, direction: 'mixed', showTraditional: true } },
  ])
  getFlashcardSettings().deletePreset(id)
  expect(label()).toBe('Custom: Your own settings')
  expect(getFlashcardSettings()).toMatchObject({
    savedPresets: [],
    direction: 'mixed',
    showTraditional: true,
  })
})

test('cards follow a style that another device changed, unless it has edits here', () => {
  const arrive = (values: object) => {
    const style = { id: 'a', name: 'Shared', values: { ...defaults, ...values } }
    setSetting('fc_presets', serializeSavedPresets([style]), 5)
    rereadSettings()
    settleStyles()
  }
  arrive({})
  pick('saved', 'a')
  arrive({ direction: 'en-cn' })
  expect(getSetting('fc_direction')).toBe('en-cn')
  expect(label()).toBe('Shared: Your saved style')

  getFlashcardSettings().setPinyinFront('both')
  arrive({ direction: 'mixed' })
  expect(getFlashcardSettings()).toMatchObject({
    direction: 'en-cn',
    pinyinFront: 'both',
    presetEdited: true,
  })
  // nothing of this is an edit of the style itself
  expect(getDb().first(`SELECT updated_at AS at FROM settings WHERE key = 'fc_presets'`)).toEqual({ at: 5 })

  setSetting('fc_presets', '[]')
  rereadSettings()
  settleStyles()
  expect(label()).toBe('Custom: Your own settings')
  expect(getFlashcardSettings().direction).toBe('en-cn')
})

test('of stored styles, what can be read is kept', () => {
  const values = { ...defaults, exampleMode: undefined, direction: 'up', showTraditional: true }
  const stored = [
    { id: 'a', name: ` ${'n'.repeat(40)}`, values },
    { id: 'a', name: 'Second', values },
    { id: 'b', name: ' ', values },
    { id: 'c', name: 'List', values: [] },
    { name: 'No id', values },
    null,
  ]
  expect(parseSavedPresets(JSON.stringify(stored))).toEqual([
    { id: 'a', name: 'n'.repeat(30), values: { ...defaults, showTraditional: true } },
  ])
  expect(getDevLogs()).toHaveLength(5)
  for (const text of ['{', '{}']) expect(parseSavedPresets(text)).toEqual([])
})

test.each(['{', '[]', '{"active":"saved:"}', '{"active":"other:a"}', '{"active":"builtin"}'])(
  'the unreadable selection %s starts anew from what cards show',
  (text) => {
    const values = { ...defaults, direction: 'en-cn' } as const
    expect(parsePresetLocal(text, [], values).state.active).toEqual({ kind: 'builtin', id: 'meaning' })
    expect(getDevLogs()[0]!.message).toMatch(/^Presets: stored selection unreadable \(.+\), starting from/)
  },
)

test('names are taken whatever their capitals', () => {
  const saved = [{ id: 'a', name: 'Evening', values: defaults }]
  for (const name of ['READING', 'english first', ' custom', 'evening'])
    expect(checkPresetName(name, saved)).toEqual({ ok: false, reason: 'taken' })
  expect(checkPresetName('EVENING ', saved, 'a')).toEqual({ ok: true, name: 'EVENING' })
  expect(checkPresetName('  ', saved)).toEqual({ ok: false, reason: 'empty' })
})
