import { expect, test } from 'vitest'
import { findStackIn, planTabPop } from './stacks'

const word = { name: 'word' }
const index = { name: 'index' }

test('a stack is found below other routes', () => {
  const stack = { key: 's', routes: [index] }
  const root = {
    routes: [{ name: '(tabs)', state: { routes: [{ name: '(a)' }, { name: '(b)', state: stack }] } }],
  }
  expect(findStackIn(root, '(b)')).toBe(stack)
  expect(findStackIn(root, '(a)')).toBeUndefined()
})

test.each([
  ['a live stack is popped', { key: 's', index: 1, routes: [index, word] }, undefined, { pop: 's' }],
  ['its first screen stays', { key: 's', index: 0, routes: [index] }, { routes: [index, word] }, undefined],
  ['a stored stack is cut', undefined, { routes: [index, word] }, { reset: { index: 0, routes: [index] } }],
  ['a stored first screen stays', undefined, { routes: [index] }, undefined],
])('%s', (_, live, stored, plan) => expect(planTabPop(live, stored)).toEqual(plan))
