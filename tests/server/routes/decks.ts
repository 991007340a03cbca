import { canRecord, timeCharacters } from '../recorder'
import { refuse } from '../router'
import type { RouteModule } from '../stand-in'

const BREAKFAST = [
  { word: '茶', zh: '早上我先喝一杯热茶。', en: 'In the morning I first drink a cup of hot tea.' },
  { word: '鸡蛋', zh: '今天的鸡蛋很好吃。', en: "Today's eggs taste good." },
  { word: '面包', zh: '桌子上有两个面包。', en: 'There are two loaves of bread on the table.' },
]

/** One published deck, "breakfast". Its clips need the voice that recordings need. */
export const deckRoutes: RouteModule = () => ({
  'GET /api/flashcards/decks/:id/content': async ({ params, headers }) => {
    if (params.id !== 'breakfast') refuse(404, 'No such deck')
    const clipOf = async (zh: string) => ({
      url: `http://${headers.host}/cdn/speech/${Buffer.from(zh).toString('hex')}.mp3`,
      credit: 'eSpeak NG',
      chars: (await timeCharacters(zh)).map(({ char, start, end }) => ({
        c: char,
        s: Math.round(start * 1000),
        e: Math.round(end * 1000),
      })),
    })
    const cards = BREAKFAST.map(async ({ word, zh, en }, position) => ({
      entryId: word,
      simplified: word,
      position,
      overlay: { examples: [{ zh, en, ...(canRecord() && { audio: await clipOf(zh) }) }] },
    }))
    return { publishedDeckId: 1, version: 1, title: 'Breakfast', cards: await Promise.all(cards) }
  },
})
