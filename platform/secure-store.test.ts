import { expect, test, vi } from 'vitest'

const safe = vi.hoisted(() => new Map<string, string>())
vi.mock('expo-secure-store', () => {
  type Options = { keychainService?: string }
  const place = (key: string, { keychainService = 'app' }: Options) => `${keychainService} ${key}`
  return {
    AFTER_FIRST_UNLOCK: 'backed up',
    AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 'here',
    getItemAsync: async (key: string, options: Options) => safe.get(place(key, options)) ?? null,
    setItemAsync: async (key: string, value: string, options: Options) =>
      void safe.set(place(key, options), value),
    deleteItemAsync: async (key: string, options: Options) => void safe.delete(place(key, options)),
  }
})

test('what earlier versions kept moves to where backups don’t reach, and is gone once removed', async () => {
  const phoneSide = './secure-store.ts'
  const { secureStore } = (await import(phoneSide)) as typeof import('./secure-store')
  safe.set('app token', 'old')
  expect(await secureStore.get('token')).toBe('old')
  expect([...safe]).toEqual([['kavlo token', 'old']])

  safe.set('app token', 'older')
  await secureStore.set('token', 'new')
  expect([...safe]).toEqual([['kavlo token', 'new']])
  await secureStore.remove('token')
  expect(await secureStore.get('token')).toBeNull()
})
