import type { NumberSpan } from './grammar'
import type { NumberLookup } from './reading'

const SPACES = /^[ \u3000]+/
const ORDINAL = /第[ \u3000]*$/

/** The number before these names one of a series (2号, 2楼) or has nothing to do with them (2和3, 2手). */
const NOT_COUNTED = /^(年级|单元|号|楼|层|栋|路|线|班|期|届|级|排|座|区|月|日|和|手)/

/** Measure words that are longer than one character, or that the dictionary lists as something else. */
const MEASURE_WORDS = Object.entries({
  小时: 'xiǎoshí',
  分钟: 'fēnzhōng',
  星期: 'xīngqī',
  公斤: 'gōngjīn',
  公里: 'gōnglǐ',
  千克: 'qiānkè',
  毫升: 'háoshēng',
  厘米: 'límǐ',
  毫米: 'háomǐ',
  平米: 'píngmǐ',
  天: 'tiān',
  年: 'nián',
  岁: 'suì',
  周: 'zhōu',
  人: 'rén',
  分: 'fēn',
  角: 'jiǎo',
  碗: 'wǎn',
  包: 'bāo',
  箱: 'xiāng',
  罐: 'guàn',
  克: 'kè',
  米: 'mǐ',
  升: 'shēng',
  室: 'shì',
  厅: 'tīng',
  卫: 'wèi',
})

/** The pinyin of the measure word after a number; null when there is none, or when the number isn't a count. */
export function measureAfter({ start, end }: NumberSpan, text: string, lookup?: NumberLookup): string | null {
  const after = text.slice(end).replace(SPACES, '')
  if (!after || ORDINAL.test(text.slice(0, start)) || NOT_COUNTED.test(after)) return null
  const known = MEASURE_WORDS.find(([word]) => after.startsWith(word))
  return known ? known[1] : lookup?.measure?.(after[0]!) || null
}
