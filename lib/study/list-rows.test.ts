import { expect, test } from 'vitest'
import type { FollowState } from './follow-rules'
import { followPhrase, libraryMeta, type LearnListRow } from './list-rows'

test.each<[FollowState | undefined, learned: number, total: number, library: string, followed?: string]>([
  [undefined, 0, 1, 'muted 1 word'],
  [undefined, 0, 1200, 'muted 1,200 words'],
  [undefined, 1, 1200, 'muted 1 of 1,200'],
  [undefined, 9, 9, 'done Finished'],
  ['now', 0, 1200, 'on 0 of 1,200', 'on 0 of 1,200'],
  ['next', 3, 9, 'muted 3 of 9', 'muted Next'],
  ['later', 3, 9, 'muted 3 of 9', 'muted Later'],
  ['finished', 9, 9, 'done Finished', 'done Finished'],
])('a list that is %s, %i of %i learned', (state, learned, total, library, followed) => {
  const row = { state, progress: { learned, total } } as LearnListRow
  const text = ({ tone, text }: ReturnType<typeof libraryMeta>) => `${tone} ${text}`
  expect(text(libraryMeta(row))).toBe(library)
  if (followed) expect(text(followPhrase(row))).toBe(followed)
})
