/** The latest messages for developers, in memory only. The developer tools screen shows them. */
export interface DevLogEntry {
  /** UTC time of day, HH:MM:SS. */
  time: string
  level: 'info' | 'warn' | 'error'
  message: string
}

const MAX_ENTRIES = 100
const entries: DevLogEntry[] = []

function add(level: DevLogEntry['level'], message: string) {
  entries.unshift({ time: new Date().toISOString().slice(11, 19), level, message })
  if (entries.length > MAX_ENTRIES) entries.pop()
}

export const devLog = (message: string) => add('info', message)
export const devWarn = (message: string) => add('warn', message)
export const devError = (message: string) => add('error', message)

/** Newest first. The list is the log itself and changes as entries arrive. */
export const getDevLogs = (): readonly DevLogEntry[] => entries

export function clearDevLogs(): void {
  entries.length = 0
}

/** Performance marks are switched off; callers test this before they schedule a report. */
export const PERF_ENABLED = false
export function perfMark(_name: string): void {}
export function perfPeek(_name: string, _label: string): void {}
export function perfReport(_name: string, _label: string): void {}
export const perfSince = (_name: string): number | null => null
