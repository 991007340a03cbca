import type { BuiltEntry } from './compact-entry'

/** The entries by written form: the main reading first, then the others. */
export function indexByWord(entries: BuiltEntry[]): Map<string, BuiltEntry[]> {
  const words = new Map<string, BuiltEntry[]>()
  for (const entry of entries) {
    const readings = words.get(entry.simplified) ?? []
    if (entry.id) readings.push(entry)
    else readings.unshift(entry)
    words.set(entry.simplified, readings)
  }
  return words
}
