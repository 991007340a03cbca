/** Chinese as it is said. */
export interface Spoken {
  han: string
  pinyin: string
  /** Why it is said this way. */
  notes?: string[]
}

/** One after the other. */
export function say(...parts: (Spoken | false | null | undefined)[]): Spoken {
  const said = parts.filter((part) => !!part)
  return {
    han: said.map(({ han }) => han).join(''),
    pinyin: said.map(({ pinyin }) => pinyin).join(' '),
    notes: said.flatMap(({ notes }) => notes ?? []),
  }
}

export const TWO: Spoken = { han: '两', pinyin: 'liǎng' }
export const POINT: Spoken = { han: '点', pinyin: 'diǎn' }
export const TO: Spoken = { han: '到', pinyin: 'dào' }
export const PARTS_OF: Spoken = { han: '分之', pinyin: 'fēn zhī' }
export const BELOW_ZERO: Spoken = { han: '零下', pinyin: 'língxià' }
