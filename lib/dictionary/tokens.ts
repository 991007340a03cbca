/**
 * Rich text: Chinese in pieces, each with its reading. A piece has a Mandarin reading (`pinyin`), or is read
 * in another language (`lang` with `reading`), or has no reading at all.
 */
export interface Token {
  text: string
  pinyin?: string
  /** "ja", "yue", "nan" or "ko". */
  lang?: string
  reading?: string
}

/** A token as data files hold it: [text, pinyin, lang, reading], or a record. */
export type StoredToken = (string | null)[] | { [Key in keyof Token]?: string | null }

/** A stretch of a pinyin line; `foreign` marks readings in another language. */
export interface PinyinRun {
  text: string
  foreign: boolean
}

const asText = (value: unknown) => (value == null ? '' : String(value))

export function decodeToken(value: unknown): Token {
  if (typeof value !== 'object' || value === null) return { text: '' }
  const [text, pinyin, lang, reading] = Array.isArray(value)
    ? value
    : [(value as Token).text, (value as Token).pinyin, (value as Token).lang, (value as Token).reading]
  if (typeof lang === 'string' && lang) return { text: asText(text), lang, reading: asText(reading) }
  return asText(pinyin) ? { text: asText(text), pinyin: asText(pinyin) } : { text: asText(text) }
}

/** Null when there is nothing to decode. */
export function decodeTokens(list: unknown): Token[] | null {
  return Array.isArray(list) && list.length > 0 ? list.map(decodeToken) : null
}

export function tokensToZh(tokens: Token[]): string
export function tokensToZh(tokens: Token[] | null | undefined): string | null
export function tokensToZh(tokens: Token[] | null | undefined): string | null {
  return Array.isArray(tokens) ? tokens.map((token) => token.text ?? '').join('') : null
}

/** The same for notes and tips, whose text is mostly English. */
export const tokensToPlainText = tokensToZh

const SUPERSCRIPTS = '⁰¹²³⁴⁵⁶⁷⁸⁹'

/** A reading in another language as shown: Cantonese tone digits are raised. */
export function formatReading(lang: string, reading: string | null | undefined): string {
  const text = reading ?? ''
  return lang === 'yue' ? text.replace(/[0-9]/g, (digit) => SUPERSCRIPTS[Number(digit)]!) : text
}

const PUNCTUATION: Record<string, string> = {
  '。': '.',
  ',': ',',
  '，': ',',
  '？': '?',
  '！': '!',
  '、': ',',
  '；': ';',
  '：': ':',
  '「': '"',
  '」': '"',
  '『': "'",
  '』': "'",
  '“': '"',
  '”': '"',
  '‘': "'",
  '’': "'",
  '（': '(',
  '）': ')',
  '【': '[',
  '】': ']',
  '·': '·',
}

/** Whether any of it is Chinese. */
export const isHanText = (text: string): boolean => /[\u3400-\u4DBF\u4E00-\u9FFF]/.test(text)

/** What a token adds to the pinyin line; null for Chinese text without a reading. */
function pinyinPart(token: Token): string | null {
  if (token.lang) return formatReading(token.lang, token.reading)
  if (token.pinyin) return token.pinyin
  if (Object.hasOwn(PUNCTUATION, token.text)) return PUNCTUATION[token.text]!
  return token.text && !isHanText(token.text) ? token.text : null
}

const SPARE_SPACE = /\s+(?=[.,!?;:)\]])|^\s+|\s+$/g

/** The pinyin line of a text. */
export function tokensToPinyin(tokens: Token[]): string
export function tokensToPinyin(tokens: Token[] | null | undefined): string | null
export function tokensToPinyin(tokens: Token[] | null | undefined): string | null {
  if (!Array.isArray(tokens)) return null
  const parts = tokens.map(pinyinPart).filter((part) => part !== null)
  return parts.join(' ').replace(SPARE_SPACE, '')
}

/** The pinyin line, cut where it changes between Mandarin and another language. */
export function tokensToPinyinRuns(tokens: Token[]): PinyinRun[]
export function tokensToPinyinRuns(tokens: Token[] | null | undefined): PinyinRun[] | null
export function tokensToPinyinRuns(tokens: Token[] | null | undefined): PinyinRun[] | null {
  if (!Array.isArray(tokens)) return null

  let line = ''
  const foreign: boolean[] = []
  const append = (text: string, isForeign: boolean) => {
    line += text
    while (foreign.length < line.length) foreign.push(isForeign)
  }
  let first = true
  for (const token of tokens) {
    const part = pinyinPart(token)
    if (part === null) continue
    if (!first) append(' ', false)
    append(part, Boolean(token.lang))
    first = false
  }

  const spare = new Set<number>()
  for (const match of line.matchAll(SPARE_SPACE))
    for (let i = 0; i < match[0].length; i++) spare.add(match.index + i)

  const runs: PinyinRun[] = []
  for (let i = 0; i < line.length; i++) {
    if (spare.has(i)) continue
    const run = runs.at(-1)
    if (run?.foreign === foreign[i]) run!.text += line[i]
    else runs.push({ text: line[i]!, foreign: foreign[i]! })
  }
  return runs
}
