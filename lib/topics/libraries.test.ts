import { expect, test } from 'vitest'
import { LIBRARIES, TOPIC_KEYS } from './libraries'
import { TOPIC_LIBRARY_NAMES } from './topic-files'

test('the app shows every library whose file it has', () => {
  const shown = TOPIC_KEYS.map((key) => LIBRARIES[key].page.name)
  expect(shown.sort()).toEqual([...TOPIC_LIBRARY_NAMES].sort())
})
