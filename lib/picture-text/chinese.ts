const HAN = /[\u4E00-\u9FFF\u3400-\u4DBF\u{20000}-\u{2EBEF}\uF900-\uFAFF]/u

/** Whether the character is a Chinese one; marks and kana aren't. */
export const isCjk = (char: string): boolean => HAN.test(char)

export const chineseIn = (text: string): string[] => [...text].filter(isCjk)
