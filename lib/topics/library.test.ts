import { expect, test, vi } from 'vitest'
import { getDevLogs } from '@/lib/dev-log'
import { allAnimals, getAnimal, getMainAnimal } from './animals'
import { entryTopic } from './entry-libraries'

vi.mock('./topic-files', () => ({
  readTopicFile(name: string) {
    if (name === 'animals') throw new Error('cut short')
    return name === 'festivals' ? { festivals: [{ entry: '春节' }, null, {}], others: { 年: '春节' } } : {}
  },
}))

test('a library that cannot be read is empty, and says so once', () => {
  const word = { id: '猫', simplified: '猫' }
  expect([getAnimal(word), getMainAnimal(word), ...allAnimals(), entryTopic(word)]).toEqual([
    null,
    null,
    null,
  ])
  expect(getDevLogs().map(({ message }) => message)).toEqual(['animals.json unreadable: cut short'])
  expect(entryTopic({ id: '春节', simplified: '春节' })).toBe('festival')
})
