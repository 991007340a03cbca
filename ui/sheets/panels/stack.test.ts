import { expect, test } from 'vitest'
import { dragDismisses, panelFit, panelShift } from './geometry'
import { emptyStack, measure, popTo, push, settle, type PanelStack } from './stack'

const open = (stack: PanelStack<string>, data: string) => {
  const pushed = push(stack, data)
  return settle(measure(pushed, pushed.lastKey, 300))
}
const shown = ({ panels }: PanelStack<string>) => panels.map(({ data }) => data).join()
const abc = ['a', 'b', 'c'].reduce(open, emptyStack)

test('taps while a panel comes or goes change nothing, and leave nothing behind', () => {
  const coming = push(abc, 'd')
  expect(push(coming, 'e')).toBe(coming)
  expect(popTo(coming, 0)).toBe(coming)
  // a late measurement of another panel doesn't start it
  expect(measure(coming, 1, 200).phase).toBe('measuring')
  expect(measure(coming, 4, 200).phase).toBe('moving')

  const going = popTo(abc, 1)
  expect(shown(going)).toBe('a,b,c')
  expect(push(going, 'd')).toBe(going)
  expect(shown(settle(going))).toBe('a')
  expect([popTo(abc, 3), popTo(abc, -1), measure(abc, 9, 100)]).toEqual([abc, abc, abc])
})

test('a panel that is open already is gone back to', () => {
  const is = (data: string) => (other: string) => other === data
  expect(shown(settle(push(abc, 'a', is('a'))))).toBe('a')
  expect(push(abc, 'c', is('c'))).toBe(abc)
  expect(shown(push(abc, 'd', is('d')))).toBe('a,b,c,d')
})

test.each([
  [1, [0]],
  [2, [0, 12]],
  [3, [0, 12, 24]],
  [5, [0, 0, 0, 12, 24]],
])('of %i panels two show their lips at most', (depth, shifts) => {
  expect(shifts.map((_, level) => panelShift(level, depth))).toEqual(shifts)
})

test('a panel scrolls where the sheet ends, and leaves when it is dragged or flicked away', () => {
  expect(panelFit({ top: 64, content: 300, max: 700 })).toEqual({ height: 364, scrolls: false })
  expect(panelFit({ top: 64, content: 900, max: 700 })).toEqual({ height: 700, scrolls: true })
  expect([dragDismisses(101, 0, 600), dragDismisses(60, 0, 200), dragDismisses(5, 501, 600)]).toEqual([
    true,
    true,
    true,
  ])
  expect([dragDismisses(90, 400, 600), dragDismisses(-200, 0, 600)]).toEqual([false, false])
})
