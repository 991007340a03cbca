import { expect, test, vi } from 'vitest'
import { libraryOf } from './entry-libraries'
import type { TopicFile } from './topic-files'

const item = (entry: string) => ({ entry })
const files: Record<string, TopicFile> = {
  dishes: { dishes: [item('烤鸭')], others: { 北京: '烤鸭', 坏: 5 } },
  people: { people: [item('烤鸭')], others: {} },
  ingredients: { ingredients: [item('鸭'), item('盐')], others: { 鸭子: '鸭' } },
  places: { places: [item('北京'), item('长安'), item('长-zhǎng')], others: { 京: '北京' } },
  animals: { animals: [item('鸭'), item('猫'), item('长安')], others: { 鸭子: '鸭', 咪: '猫' } },
}
vi.mock('./topic-files', () => ({ readTopicFile: (name: string) => files[name] ?? {} }))

test.each([
  ['烤鸭', 'own', { dish: '烤鸭' }],
  ['北京', 'other', { dish: '烤鸭' }],
  ['鸭', 'own', { animal: '鸭', food: '鸭' }],
  ['鸭子', 'other', { animal: '鸭', food: '鸭' }],
  ['盐', 'own', { ingredient: '盐' }],
  ['京', 'other', { place: '北京' }],
  ['长安', 'own', { place: '长安' }],
  ['猫', 'own', { animal: '猫' }],
  ['咪', 'other', { animal: '猫' }],
  ['坏', 'other', {}],
])('%s: its %s topic is %j', (id, whose, topic) => {
  const { isOwn, ...libraries } = libraryOf({ id, simplified: id })
  expect(Object.fromEntries(Object.entries(libraries).map(([kind, item]) => [kind, item?.entry]))).toEqual(
    topic,
  )
  expect(isOwn).toBe(whose === 'own')
})
