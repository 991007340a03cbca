import { cardinal, spellOut } from './cardinal'
import type { WrittenNumber } from './grammar'
import { POINT, say, TWO, type Spoken } from './spoken'
import { firstTone, oneBefore } from './tones'

const TWO_NOTE = '两 liǎng before a measure word; 二 èr when counting'
const LARGE_TWO_NOTE = '两 liǎng is usual before 千, 万 and 亿'
const ONE_FALLING_NOTE = 'yí before a measure word in the 4th tone; yī when counting'
const ONE_NOTE = 'yì before a measure word in the 1st, 2nd or 3rd tone; yī when counting'

/** Longer numbers have no names for their places. */
export const MOST_PLACES = 12

export const isOne = ({ integer, decimals }: WrittenNumber) => integer === '1' && !decimals

/** How many of something: `measure` is the pinyin of the measure word that follows. */
export function quantity(number: WrittenNumber, measure?: string | null): Spoken {
  const { integer, decimals } = number
  if (integer.length > MOST_PLACES) return telephoneStyle(number)
  if (decimals) return say(cardinal(integer), POINT, spellOut(decimals, { zero: '零' }))

  // two of the weight 两 are 二两
  if (integer === '2' && measure && measure !== TWO.pinyin) return { ...TWO, notes: [TWO_NOTE] }
  const tone = firstTone(measure ?? '')
  if (integer === '1' && measure && tone) {
    return { han: '一', pinyin: oneBefore(measure), notes: [tone === 4 ? ONE_FALLING_NOTE : ONE_NOTE] }
  }
  const said = cardinal(integer)
  return said.han.startsWith(TWO.han) ? { ...said, notes: [LARGE_TWO_NOTE] } : said
}

/** Digit by digit, with a word for 1 that sounds like no other digit. */
export const telephoneStyle = ({ integer, decimals }: WrittenNumber): Spoken =>
  spellOut(decimals ? `${integer}.${decimals}` : integer, { one: 'yāo' })
