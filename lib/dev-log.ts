import { counted } from './counted'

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

/** `what` went wrong, and the error that tells why where there is one. */
export const devWarn = (...problem: Problem) => add('warn', describe(problem))
export const devError = (...problem: Problem) => add('error', describe(problem))

type Problem = [what: string, error?: unknown]

const describe = ([what, ...error]: Problem) => (error.length ? `${what}: ${errorMessage(error[0])}` : what)

/** What to tell about something that was thrown: its message, or the thrown value when it has none. */
export function errorMessage(error: unknown): string {
  const message = String((error as { message?: unknown } | null | undefined)?.message || error)
  // Engines quote the text that isn't JSON, which may be the user's
  return error instanceof SyntaxError ? message.replace(/"[^]*"/, '…') : message
}

/** What the log keeps of a text of the user. Others read it, too. */
export const lengthOf = (text: string): string => counted(text.length, 'character')

/** Newest first. The list is the log itself and changes as entries arrive. */
export const getDevLogs = (): readonly DevLogEntry[] => entries

export function clearDevLogs(): void {
  entries.length = 0
}

/** Performance marks are switched off. */
export const PERF_ENABLED = false
export function perfMark(_name: string): void {}
export function perfPeek(_name: string, _label: string): void {}
export function perfReport(_name: string, _label: string): void {}
export const perfSince = (_name: string): number | null => null
