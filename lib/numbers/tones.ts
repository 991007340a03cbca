import { TONE_MARKS } from '@/lib/dictionary/pinyin-keys'

const MARKS = Object.values(TONE_MARKS)

/** The tone of the first syllable, 1 to 4; 0 for a neutral one. */
export function firstTone(pinyin: string): number {
  const [syllable = ''] = pinyin.normalize().toLowerCase().split(/[ ']/)
  for (const letter of syllable) {
    const tone = Math.max(...MARKS.map((marked) => marked.indexOf(letter))) + 1
    if (tone > 0) return tone
  }
  return 0
}

/** 一 changes its tone with the syllable that follows it. */
export function oneBefore(pinyin: string): string {
  const tone = firstTone(pinyin)
  if (tone === 0) return 'yī'
  return tone === 4 ? 'yí' : 'yì'
}
