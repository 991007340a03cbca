/** Several words that open as one, such as the date of a festival. */
export interface Phrase {
  text: string
  pinyin: string
  meaning: string | null
  parts: { text: string; pinyin: string }[]
}
