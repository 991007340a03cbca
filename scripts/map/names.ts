import type { BuiltEntry } from '../dictionary/compact-entry'
import { entryId } from '../dictionary/compact-entry'
import { groupBy } from '../dictionary/group-by'
import { partLandscape, spell } from '../dictionary/spelling'
import { OTHER_PROVINCE, placeSenses, plainWords } from './meanings'

/** A name as the tiles hold it. */
export interface PlaceName {
  zh: string
  py: string
  en: string
  /** The dictionary's entry. */
  e?: string
  /** What lights up together when one of them is selected. */
  key: string
}

/** Another form under which the dictionary may have a place: the end of the map's name, and what stands for it. */
const OTHER_ENDINGS = [
  ['山脉', '山'],
  ['山', '山脉'],
  ['沙漠', ''],
  ['半岛', ''],
  ['岛', ''],
  ['州', ''],
  ['市', ''],
  ['峡谷', ''],
  ['', '市'],
  ['', '省'],
  ['', '州'],
  ['', '国'],
  ['', '海'],
] as const

/** Cities whose English name the dictionary spells in another way than the map. */
const SPELLED_OTHERWISE = new Set(
  '甘托克 苏姆盖特 亚罗士打 弗罗茨瓦夫 汉诺威 费尔干纳 水原 勃固 昌迪加尔 敖德萨 日喀则 莎车 圣但尼 马公 非斯 马拉喀什 嘉峪关 加尔各答 山南 黄金海岸'.split(
    ' ',
  ),
)

/** How characters are read in foreign names, where their usual reading is another one. */
const IN_NAMES = new Map(
  `勒lè 塞sài 切qiè 什shí 佛fó 都dū 得dé 的dì 阿ā 藏zàng 兴xīng 地dì 长cháng 大dà 子zǐ 乐lè 蒙méng 楞léng 嘎gā 南nán
  柏bó 薄bó 盛shèng 单shàn 萩qiū 伽jiā 尼ní 拉lā 弗fú 里lǐ 了liǎo 色sè 泊bó 石shí 还huán 干gān 斗dǒu 奔bēn 呵kē 肖xiāo
  占zhān`
    .split(/\s+/)
    .map(([char = '', ...reading]) => [char, reading.join('')]),
)

/** Words whose meaning only looks like a city's: names of people, and the island of Trinidad. */
const NOT_CITIES = new Set(['凯瑟琳', '林肯', '特立尼达'])

const tellsOf = (entry: BuiltEntry, en: string) =>
  entry.definitions.some((definition) => plainWords(definition).includes(plainWords(en)))

/** Whether a sense begins with the name, or gives it as another one: "Bokhara or Bukhara city". Rostov isn't Rostov-on-Don. */
function tellsOfCity(entry: BuiltEntry, en: string): boolean {
  if (NOT_CITIES.has(entry.simplified)) return false
  const wordsOf = (text: string) => plainWords(text).replace(/^ the /, ' ')
  return placeSenses(entry)
    .flatMap((sense) => sense.split(/[;,()]| or /))
    .some((part) => wordsOf(part).startsWith(wordsOf(en)) && !part.includes(`${en}-`))
}

type Fits = (word: string) => number | undefined

/** Finds the words of the dictionary among the map's names. `all` are the names that the map has. */
export function namePlaces(entries: BuiltEntry[], all: Set<string>) {
  const byWord = groupBy(entries, ({ simplified }) => simplified)

  const isPlace = (entry: BuiltEntry, zh: string, en: string, kind: string) => {
    if (kind === 't') return tellsOfCity(entry, en) || SPELLED_OTHERWISE.has(zh)
    return tellsOf(entry, en) || entry.type === 'proper noun' || kind === 'm'
  }

  function entryOf(zh: string, en: string, kind: string, fits: Fits): BuiltEntry | undefined {
    const own = byWord
      .get(zh)
      ?.find((entry) => isPlace(entry, zh, en, kind) && fits(entryId(entry)) !== undefined)
    if (own && fits(entryId(own))! < OTHER_PROVINCE) return own
    for (const [end, other] of OTHER_ENDINGS) {
      const word = zh.slice(0, zh.length - end.length) + other
      if (!zh.endsWith(end) || zh.length - end.length < 2 || all.has(word)) continue
      const entry = byWord
        .get(word)
        ?.find(
          (found) => found.type === 'proper noun' && tellsOf(found, en) && fits(entryId(found)) !== undefined,
        )
      if (entry) return entry
    }
    return own
  }

  function readingOf(char: string): string {
    const reading = IN_NAMES.get(char) ?? byWord.get(char)?.[0]?.pinyin
    if (!reading) throw new Error(`${char} is in a name on the map and has no reading`)
    return reading.toLowerCase().split(/[ /]/)[0]!
  }

  function pinyinOf(zh: string, en: string, kind: string): string {
    const [first = '', ...rest] = [...zh].map(readingOf)
    const syllables = [first.charAt(0).toUpperCase() + first.slice(1), ...rest]
    return spell(zh, partLandscape(zh, syllables, kind === 'e' ? undefined : en), () => undefined)
  }

  /**
   * `kind` is a kind letter of the map; `preferred` another form of the name to look for first; `fits` how well a
   * word's meaning fits where the place lies.
   */
  return (
    zh: string,
    en: string,
    kind: string,
    { preferred, fits = () => 0 }: { preferred?: string; fits?: Fits } = {},
  ): PlaceName => {
    const entry =
      (preferred && byWord.get(preferred)?.find((word) => tellsOf(word, en))) || entryOf(zh, en, kind, fits)
    const e = entry && entryId(entry)
    const py = entry?.simplified === zh ? entry.pinyin : pinyinOf(zh, en, kind)
    return {
      zh,
      py: py.charAt(0).toUpperCase() + py.slice(1),
      en,
      ...(e && { e }),
      key: e ?? `${kind}:${zh}`,
    }
  }
}

export type NamePlace = ReturnType<typeof namePlaces>
