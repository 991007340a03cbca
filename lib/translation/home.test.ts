import { expect, test } from 'vitest'
import type { TranslateEntry } from '@/lib/translate-history'
import {
  afterCancel,
  closed,
  EMPTY_HOME,
  withBox,
  withChosen,
  withPage,
  withStarted,
  withTextFromElsewhere,
} from './home'

const old = { id: 'old', input: '你好' }
const typed = (box: string, home = EMPTY_HOME) => ({ ...home, box, isTyped: true })
const restored = { id: 'new', result: null } as TranslateEntry

test('the box gets its own text back when what was chosen is closed', () => {
  const home = withChosen(typed('half a sent'), old)
  expect(home).toMatchObject({ box: '你好', shownId: 'old' })
  expect(closed(withChosen(home, { id: 'other', input: '再见' }))).toMatchObject({
    box: 'half a sent',
    shownId: null,
  })
})

test('a cancelled text stays in the box, with what was shown before it', () => {
  const alone = withStarted(typed('今天'), 'new')
  expect(afterCancel(alone, null, null)).toMatchObject({ box: '今天', shownId: null })

  const beside = withStarted(typed('今天', withChosen(EMPTY_HOME, old)), 'new')
  expect(beside.returnTo).toBe('old')
  expect(afterCancel(beside, null, old)).toMatchObject({ box: '今天', shownId: 'old', isTyped: true })
  // what had been shown is gone meanwhile
  expect(afterCancel(beside, null, null)).toMatchObject({ box: '', shownId: null })
})

test('a text from elsewhere leaves what was being written', () => {
  const beside = typed('half a sent', withChosen(EMPTY_HOME, old))
  for (const home of [typed('half a sent'), withBox(EMPTY_HOME, 'half a sent'), beside])
    expect(closed(withTextFromElsewhere(home, 'new'))).toMatchObject({ box: 'half a sent', shownId: null })
})

test('a cancelled repetition leaves the translation where it was', () => {
  const home = withStarted(withBox(EMPTY_HOME, '今天'), 'new')
  expect(afterCancel(home, { ...restored, result: {} }, old).shownId).toBe('new')
  expect(afterCancel(home, restored, null).shownId).toBe('new')
})

test('a page brings its box along', () => {
  expect(withPage(typed('draft'), old, '你好吗')).toMatchObject({
    box: '你好吗',
    isTyped: true,
    savedBox: 'draft',
  })
  expect(withPage(EMPTY_HOME, old).isTyped).toBe(false)
})
