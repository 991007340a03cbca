import { getSetting, setSetting } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import { on } from '@/lib/events'
import { whenIdle } from '@/platform/idle'

const SETTING = 'handwriting_recent'
const MOST = 20
const LATEST_SAVE_MS = 1000

let picks: string[] | undefined
let cancelSave: (() => void) | undefined

/** What was picked last comes first. */
export const getRecentCharacters = (n = 10): string[] => (picks ??= readPicks()).slice(0, n)

export function recordHandwritingPick(ch: string): void {
  const others = getRecentCharacters(MOST).filter((other) => other !== ch)
  picks = [ch, ...others].slice(0, MOST)
  cancelSave ??= whenIdle(writePicks, LATEST_SAVE_MS)
}

function readPicks(): string[] {
  try {
    const stored: unknown = JSON.parse(getSetting(SETTING) ?? '[]')
    return Array.isArray(stored) ? stored.filter((ch) => typeof ch === 'string') : []
  } catch (error) {
    devWarn(`handwriting: bad ${SETTING} setting`, error)
    return []
  }
}

function writePicks(): void {
  cancelSave = undefined
  try {
    setSetting(SETTING, JSON.stringify(picks))
  } catch (error) {
    devWarn(`handwriting: ${SETTING} not saved`, error)
  }
}

on('data-cleared', () => {
  cancelSave?.()
  cancelSave = undefined
  picks = undefined
})
