import type { PhotoBox } from '@/lib/scan/menu'
import { explainLine } from './translator'

// Works on photos in place of the real server's AI: line by line with what it knows, and more for the few that are
// written down here.

/** What the reader on the phone is known to misread. */
const MISREAD: Record<string, string> = { 著: '着', 渭: '滑' }

/** Lines that are two, by where the second begins. */
const CUTS: Record<string, number> = { '3号线换乘10号线': 3, iPhone维修贴膜: 8 }

interface Notice {
  lines: string[]
  title: string
  sentences: { lines: number[]; s: number; e: number; en: string }[]
  joins: { lines: number[]; s: number; e: number; t: string; py: string; m: string }[]
}

const NOTICES: Notice[] = [
  {
    lines: [
      '各位游客：欢迎来到人民公',
      '园。请您爱护花草树木，保',
      '持环境卫生，不要在草地上',
      '野餐。公园每天早上六点开',
      '门，晚上十点关门。',
    ],
    title: 'People’s Park: rules and opening hours',
    sentences: [
      { lines: [0, 1], s: 0, e: 2, en: 'Dear visitors, welcome to People’s Park.' },
      {
        lines: [1, 2, 3],
        s: 2,
        e: 3,
        en: 'Please take care of the plants, keep the park clean, and don’t picnic on the grass.',
      },
      { lines: [3, 4], s: 3, e: 9, en: 'The park opens at six in the morning and closes at ten at night.' },
    ],
    joins: [
      { lines: [0, 1], s: 11, e: 1, t: '公园', py: 'gōngyuán', m: 'park' },
      { lines: [1, 2], s: 11, e: 1, t: '保持', py: 'bǎochí', m: 'to keep' },
      { lines: [3, 4], s: 11, e: 1, t: '开门', py: 'kāimén', m: 'to open' },
    ],
  },
]

/** Corrected lines with their words and English, and which of them belong together. */
export function enrich(lines: string[]) {
  const notice = NOTICES.find((known) => known.lines.every((line, i) => lines[i] === line))
  const aiLines = lines.map((read) => {
    const text = [...read].map((char) => MISREAD[char] ?? char).join('')
    const cut = CUTS[text]
    const pieces =
      cut && [0, cut].map((s, i) => ({ s, en: explainLine(text.slice(s, i ? undefined : cut)).en }))
    const fixes = [...read].filter((char) => MISREAD[char]).length
    return {
      keep: /[\p{L}\p{N}]/u.test(text),
      text,
      fixes,
      ...explainLine(text),
      ...(pieces && { pieces }),
    }
  })
  return {
    title: notice?.title ?? aiLines.find(({ en }) => en)?.en ?? '',
    version: 'stand-in',
    lines: aiLines,
    units: notice
      ? [{ lines: notice.lines.map((_, i) => i), en: notice.sentences.map(({ en }) => en).join(' ') }]
      : [],
    sentences: notice?.sentences ?? [],
    joins: notice?.joins ?? [],
  }
}

const PRICE = /^[￥¥]?\d+(\.\d+)?元?$/
const SIZE = /\s*[（(][大中小][）)]$/
const centre = ([x0, y0, x1, y1]: PhotoBox) => [(x0 + x1) / 2, (y0 + y1) / 2] as const

/** The lines of a dish. */
interface Priced {
  name: number
  price: number
}

/** A menu is a photo with several prices. Each belongs to the line at its left; what has none is a heading. */
export function readMenu(lines: string[], boxes: PhotoBox[]) {
  const prices = lines.flatMap((line, i) => (PRICE.test(line) ? [i] : []))
  if (prices.length < 3) return { version: 'stand-in', kind: 'other', boards: [], dishes: [] }

  const priced = prices.flatMap((price): Priced[] => {
    const [x, y] = centre(boxes[price]!)
    const left = lines
      .map((_, i) => i)
      .filter(
        (i) => !prices.includes(i) && centre(boxes[i]!)[0] < x && Math.abs(centre(boxes[i]!)[1] - y) < 15,
      )
      .sort((a, b) => centre(boxes[b]!)[0] - centre(boxes[a]!)[0])
    return left.length > 0 ? [{ name: left[0]!, price }] : []
  })
  const dishes = new Map<string, { names: string[]; prices: string[]; lines: number[] }>()
  for (const { name, price } of priced) {
    const plain = lines[name]!.replace(SIZE, '')
    const dish = dishes.get(plain) ?? { names: [], prices: [], lines: [] }
    dish.names.push(lines[name]!)
    dish.prices.push(lines[price]!)
    dish.lines.push(name, price)
    dishes.set(plain, dish)
  }
  const headings = lines.flatMap((line, i) =>
    /\p{Script=Han}/u.test(line) && !prices.includes(i) && !priced.some(({ name }) => name === i) ? [i] : [],
  )
  return {
    version: 'stand-in',
    kind: 'menu',
    boards: headings.map((sign) => boardBelow(sign, headings, priced, lines, boxes)),
    dishes: [...dishes].map(([plain, dish]) => ({
      name: plain,
      plain,
      price: dish.prices.join(' / '),
      en: explainLine(plain).en,
      py: pinyinOf(plain),
      versions: dish.names.length > 1 ? dish.names.map((name) => ({ name, py: pinyinOf(name) })) : [],
      addon: plain.startsWith('加'),
      lines: dish.lines,
    })),
  }
}

const pinyinOf = (text: string) =>
  explainLine(text)
    .words.map(({ py }) => py)
    .join(' ')

/** Reaches around a heading and what stands below it: the dishes over which no later one stands. */
function boardBelow(sign: number, headings: number[], priced: Priced[], lines: string[], boxes: PhotoBox[]) {
  const isOver = (heading: number, { name, price }: Priced) => {
    const [x, y] = centre(boxes[heading]!)
    return x > boxes[name]![0] && x < boxes[price]![2] && y < boxes[name]![1]
  }
  const inside = priced
    .filter((dish) => headings.filter((heading) => isOver(heading, dish)).at(-1) === sign)
    .flatMap(({ name, price }) => [boxes[name]!, boxes[price]!])
    .concat([boxes[sign]!])
  return {
    name: lines[sign]!,
    en: explainLine(lines[sign]!).en,
    sign,
    box: [
      Math.min(...inside.map((box) => box[0])),
      Math.min(...inside.map((box) => box[1])),
      Math.max(...inside.map((box) => box[2])),
      Math.max(...inside.map((box) => box[3])),
    ],
  }
}
