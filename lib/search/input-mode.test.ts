import { beforeAll, expect, test } from 'vitest'
import { setSetting } from '@/lib/database/connection'
import { openTestDatabase } from '@/tests/fixtures/dictionary'
import { INPUT_MODES, modeAfter, storedInputMode, type SearchInputMode } from './input-mode'

beforeAll(openTestDatabase)

const all = [...INPUT_MODES]
const withoutCamera: SearchInputMode[] = ['keyboard', 'draw']

test.each([
  ['the choice of an older version', '', '1', all, 'draw'],
  ['a choice goes before it', 'keyboard', '1', all, 'keyboard'],
  ['the last choice', 'camera', '', all, 'camera'],
  ['a choice that this device lacks', 'camera', '1', withoutCamera, 'keyboard'],
  ['no choice', '', '', all, 'keyboard'],
])('%s', (_, chosen, drawn, modes, mode) => {
  setSetting('search_input', chosen)
  setSetting('search_draw', drawn)
  expect(storedInputMode(modes)).toBe(mode)
})

test('the modes follow one another in a circle', () => {
  expect(all.map((mode) => modeAfter(mode, all))).toEqual(['draw', 'camera', 'keyboard'])
  expect(modeAfter('draw', withoutCamera)).toBe('keyboard')
})
