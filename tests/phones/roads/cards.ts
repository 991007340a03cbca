import { expect, jest } from '@jest/globals'
import { pause, press, screen, see, test, type } from '../app'

jest.mock('@/lib/topics/topic-files', () => ({
  readTopicFile: (library: string) => (library === 'dishes' ? mockDishes : {}),
}))
const mockDishes = {
  dishes: [
    { entry: '饺子', ingredients: [], descTokens: [{ text: 'Often with ' }, { text: '鱼', pinyin: 'yú' }] },
    { entry: '鱼', ingredients: [], descTokens: [{ text: 'Also in ' }, { text: '饺子', pinyin: 'jiǎozi' }] },
  ],
}

/** The latest to come: the card lies over a page that may have the same. */
const link = (name: string) => screen.getAllByRole('link', { name }).at(-1)!
const button = (name: string) => screen.getAllByRole('button', { name }).at(-1)!

/** Panels wait for their height, which nothing has here, and let no tap through until they stand. */
async function inPanels(target: Parameters<typeof press>[0]): Promise<void> {
  await press(target)
  await pause(800)
}

test('a word in a sentence, a word in its card, and a deck for it', async () => {
  await type('Search box', '一起')
  await press('一起')
  await press(link('饺子'))
  await inPanels(link('鱼'))
  await see('fish')
  await inPanels(link('饺子'))
  expect(screen.queryByText('fish')).toBeNull()

  await inPanels(button('Add to a deck'))
  await inPanels('New deck')
  await type('Deck name', 'Food')
  await inPanels('Create')
  await see('Food')
  await inPanels(button('Back to 饺子'))
  await see('Saved in a deck')
  await press('Close')
  expect(screen.queryByText('jiaozi; Chinese dumpling')).toBeNull()
})
