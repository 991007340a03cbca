import { beforeEach, expect, test, vi } from 'vitest'

const phone = vi.hoisted(() => ({
  scheme: 'dark' as string | undefined,
  override: 'untouched',
  changed: () => {},
}))
vi.mock('@/platform/appearance', () => ({
  systemScheme: () => phone.scheme,
  overrideScheme: (scheme = 'none') => (phone.override = scheme),
  onSystemSchemeChange: (listener: () => void) => (phone.changed = listener),
}))
const stored = vi.hoisted(() => new Map<string, string>())
vi.mock('@/platform/key-value', () => ({
  keyValue: {
    get: (key: string) => stored.get(key) ?? null,
    set: (key: string, value: string) => stored.set(key, value),
    isLate: false,
  },
}))

beforeEach(() => {
  vi.resetModules()
  stored.clear()
  Object.assign(phone, { scheme: 'dark', override: 'untouched' })
})

test.each([
  [undefined, 'dark', 'dark'],
  [undefined, undefined, 'dark'],
  ['system', 'light', 'light'],
  ['Dark', 'light', 'light'],
  ['light', 'dark', 'light'],
])('stored %j on a phone set to %j starts in %s', async (mode, scheme, expected) => {
  if (mode) stored.set('theme_mode', mode)
  phone.scheme = scheme
  expect((await import('./theme')).currentPalette().scheme).toBe(expected)
})

test('the phone is followed only in the mode "system"', async () => {
  const { currentPalette, setThemeMode } = await import('./theme')
  phone.scheme = 'light'
  phone.changed()
  expect(currentPalette().scheme).toBe('light')

  setThemeMode('dark')
  expect([currentPalette().scheme, phone.override, stored.get('theme_mode')]).toEqual([
    'dark',
    'dark',
    'dark',
  ])
  phone.changed()
  expect(currentPalette().scheme).toBe('dark')

  setThemeMode('system')
  expect([currentPalette().scheme, phone.override]).toEqual(['light', 'none'])
})

test('washes are thinner on paper than on the dark ground', async () => {
  const { dark, light } = (await import('./palettes')).palettes
  expect(dark.tint('accent', 0.4)).toMatch(/, 0\.4\)$/)
  expect([0.2, 0.15, 0.25, 0.4, 1].map((alpha) => light.tint('accent', alpha).split(', ')[3])).toEqual([
    '0.1)',
    '0.075)',
    '0.213)',
    '0.34)',
    '0.85)',
  ])
  expect(light.tint('bg', 0.5)).toMatch(/, 0\.5\)$/)
})
