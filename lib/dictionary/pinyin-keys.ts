const TONE_MARKS = /[\u0300\u0301\u0304\u030C]/g

/** Without tone marks; the two dots of ü stay. */
export const stripTones = (pinyin: string) => pinyin.normalize('NFD').replace(TONE_MARKS, '').normalize('NFC')

export const stripApostrophes = (pinyin: string) => pinyin.replace(/['’]/g, '')

/** Pinyin as it is stored for searching: "Xī'ān" is "xian", and the hyphens of idioms are spaces. */
export const plainPinyin = (pinyin: string) =>
  stripApostrophes(stripTones(pinyin.toLowerCase())).replace(/-/g, ' ')
