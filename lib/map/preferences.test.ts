import { expect, test } from 'vitest'
import {
  DEFAULT_SHOW,
  formatMapNames,
  formatMapShow,
  parseMapNames,
  parseMapShow,
  toggleMapName,
} from './preferences'

test.each([
  [null, 'zh,py'],
  ['en', 'en'],
  ['py,zh', 'zh,py'],
  [',', 'zh,py'],
])('the lines of names in %j are %s', (text, lines) =>
  expect(formatMapNames(parseMapNames(text))).toBe(lines),
)

test('the last line stays on', () => {
  const names = parseMapNames('en')
  expect(toggleMapName(names, 'en')).toBe(names)
})

test('what is shown is stored as what differs from the usual', () => {
  expect(parseMapShow('')).toEqual(DEFAULT_SHOW)
  expect(parseMapShow('zoom,towns,nonsense')).toEqual({ ...DEFAULT_SHOW, zoom: true, towns: false })
  expect(formatMapShow({ ...DEFAULT_SHOW, relief: false, zoom: true })).toBe('relief,zoom')
})
