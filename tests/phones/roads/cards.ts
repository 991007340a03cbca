import { jest } from '@jest/globals'
import { router } from 'expo-router'
import { Dimensions, Platform } from 'react-native'
import { back, gone, pause, press, rest, screen, see, test, type } from '../app'

jest.mock('@/lib/topics/topic-files', () => ({
  ...jest.requireActual<object>('@/lib/topics/topic-files'),
  readTopicFile: (library: string) => (library === 'dishes' ? mockDishes : {}),
}))
const mockDish = {
  aka: [],
  desc: '',
  photos: [],
  spice: null,
  spiceVaries: false,
  ingredients: [],
  contains: [],
  course: '汤',
}
const mockDishes = {
  dishes: [
    { ...mockDish, entry: '饺子', descTokens: [{ text: 'Often with ' }, { text: '鱼', pinyin: 'yú' }] },
    { ...mockDish, entry: '鱼', descTokens: [{ text: 'Also in ' }, { text: '饺子', pinyin: 'jiǎozi' }] },
    { ...mockDish, entry: '鸡蛋', descTokens: [] },
    // a list that fills the window
    ...[...'茶水米面肉菜果饭酒糖油盐羊牛猪鸡花草树叶奶'].map((entry) => ({
      ...mockDish,
      entry,
      descTokens: [],
      course: '小吃',
    })),
  ],
}

/** The latest to come: the card lies over a page that may have the same. */
const link = (name: string) => screen.getAllByRole('link', { name }).at(-1)!
const button = (name: string) => screen.getAllByRole('button', { name }).at(-1)!

test('a word in a sentence, a word in its card, and a deck for it', async () => {
  await type('Search box', '一起')
  await press('一起')
  await press(link('饺子'))
  await press(link('鱼'))
  await see(/^fish/)
  await press(link('饺子'))
  await gone(/^fish/)

  // a card takes no taps while another slides off it
  await pause(500)
  await press(button('Add to a deck'))
  await press('New deck')
  await type('Deck name', 'Food')
  await press('Create')
  await see('Food')
  await press(button('Back to 饺子'))
  await see('Saved in a deck')
  await press('Close')
  await gone('jiaozi; Chinese dumpling')
})

test('the dishes of a course, in a row and in a sheet', async () => {
  await type('Search box', '汤')
  await press('汤')
  await press('All 3')
  await press(button('鸡蛋, jīdàn'))
  await see('About the dish')
})

test('the back button takes the words beside a list before it leaves the list', async () => {
  const { width } = Dimensions.get('window')
  router.push('/dishes')
  await resize(1200)
  try {
    await press(/^鱼, /)
    await press(/^鸡蛋, /)
    // the page beside the list has a button of its own, which iOS needs
    const goBack = Platform.OS === 'ios' ? () => press(button('Back')) : back
    await goBack()
    await goBack()
    await see('Select a word')
    await see('24 dishes')
    await back()
    await gone('24 dishes')
  } finally {
    await resize(width)
  }
})

async function resize(width: number): Promise<void> {
  const [window, screen] = [Dimensions.get('window'), Dimensions.get('screen')]
  Dimensions.set({ window: { ...window, width }, screen: { ...screen, width } })
  await rest()
}
