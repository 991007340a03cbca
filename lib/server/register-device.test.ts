import { expect, test, vi } from 'vitest'
import { modelName } from './register-device'

vi.mock('@/lib/app-version', () => ({ getAppVersion: () => '1.0' }))

test('a model is named with its maker, once', () => {
  expect(modelName({ model: 'acme_5', brand: 'Acme' })).toBe('acme 5')
  expect(modelName({ model: 'Five', brand: 'acme' })).toBe('Acme Five')
  expect(modelName({ brand: 'acme' })).toBeUndefined()
})
