import { isHanText } from '@/lib/dictionary/tokens'
import { splitSyllables } from './syllables'

const TONE_MARK = /[āáǎàēéěèīíǐìōóǒòūúǔùǖǘǚǜ]/i
const BETWEEN_WORDS = /[\s\d.,;:!?…'’"“”()/·\-\u2060]+/g

/** The language in which a text has to be read aloud, where it isn't English or a mixture. */
export function spokenLanguage(text: string): 'zh-Hans' | 'zh-Latn-pinyin' | undefined {
  if (isHanText(text)) return /[a-z]/i.test(text) ? undefined : 'zh-Hans'
  if (!TONE_MARK.test(text)) return undefined
  return splitSyllables(text.replace(BETWEEN_WORDS, ' ').trim()) ? 'zh-Latn-pinyin' : undefined
}
