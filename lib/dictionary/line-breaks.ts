/** Longer pinyin has to break somewhere. */
export const PINYIN_KEEP_MAX = 28

export const keepsTogether = (text: string): boolean => text.length <= PINYIN_KEEP_MAX

/** With spaces and hyphens at which no line ends. */
export const gluePinyin = (pinyin: string): string =>
  pinyin.replaceAll(' ', '\u00A0').replaceAll('-', '-\u2060')

/** Pinyin that moves to the next line as a whole, where it fits on one. */
export const keepPinyinTogether = (pinyin: string | null | undefined): string =>
  pinyin && keepsTogether(pinyin) ? gluePinyin(pinyin) : (pinyin ?? '')

/** A Chinese word that moves to the next line as a whole: otherwise a line may end after any character. */
export const keepHanTogether = (text: string): string =>
  text.replace(/[\u4E00-\u9FFF](?=[\u4E00-\u9FFF])/g, '$&\u2060')
