import { entryId, type BuiltEntry } from './compact-entry'
import { readLines } from './sources/files'
import type { SyllabusWord } from './sources/syllabus'

/** What the source writes and no learner should read. */
const NOTATION =
  /CL:|\||\p{Script=Han}\[|\[[a-z:]+\d|\b(?:sth|sb)\b|\b[ln]u:|\(\)|\((?:old )?variant of|^(?:see|(?:old )?variant of) \p{Script=Han}|^\s|\s$|  /u
const PINYIN = /^[\p{Script=Latin}\p{M}\d ',:.%+-]+$/u

/** Idioms and phrases can be learned up to the thousandth. */
const LONGEST_LEARN_LIST = 1000

/** Fails with the first entries that would mislead a learner or break the app. */
export function checkEntries(entries: BuiltEntry[], syllabus: SyllabusWord[]): void {
  const ids = new Map<string, BuiltEntry>()
  const faults: string[] = []
  const report = (entry: BuiltEntry, fault: string) => faults.push(`${entryId(entry)}: ${fault}`)

  for (const entry of entries) {
    const { id, simplified, pinyin, definitions } = entry
    if (ids.has(entryId(entry))) report(entry, 'the id is taken')
    ids.set(entryId(entry), entry)
    if (simplified.includes('-')) report(entry, 'the headword has a hyphen')
    if (id && !id.startsWith(`${simplified}-`)) report(entry, `the id ${id} does not begin with the headword`)
    if (!PINYIN.test(pinyin)) report(entry, `the pinyin is ${JSON.stringify(pinyin)}`)
    if (definitions.length === 0) report(entry, 'no meaning')
    for (const sense of definitions) if (NOTATION.test(sense)) report(entry, `left in a sense: ${sense}`)
  }
  for (const entry of entries) {
    const { simplified, id, components = [], parent, radical } = entry
    if (id && !ids.has(simplified)) report(entry, 'no main reading')
    const parts = [radical, parent, ...components.map(({ zh }) => zh)]
    for (const part of parts) if (part && !ids.has(part)) report(entry, `no entry for its part ${part}`)
  }
  const levels = new Map<string, Set<number>>()
  for (const { simplified, hsk } of entries) {
    if (hsk) levels.set(simplified, (levels.get(simplified) ?? new Set()).add(hsk))
  }
  const first = new Map<string, number>()
  for (const { word, level } of syllabus) first.set(word, Math.min(level, first.get(word) ?? level))
  for (const [word, level] of first)
    if (!levels.get(word)?.has(level)) faults.push(`${word}: not at HSK level ${level}`)
  for (const word of levels.keys()) if (!first.has(word)) faults.push(`${word}: not in the syllabus`)

  for (const list of ['everyday-words', 'overrated-words', 'measure-words', 'vulgar']) {
    for (const word of readLines(`dictionary/${list}.txt`).flatMap((line) => line.split(' '))) {
      if (!/^[-\d]$/.test(word) && !ids.has(word)) faults.push(`${word}: named in ${list}.txt, but no entry`)
    }
  }

  for (const type of ['idiom', 'phrase']) {
    const count = entries.filter((entry) => entry.type === type && !entry.id && !entry.vulgar).length
    if (count < LONGEST_LEARN_LIST)
      faults.push(`${count} words of the type ${type} are too few to learn from`)
  }

  if (faults.length > 0)
    throw new Error(`${faults.length} faults in the dictionary:\n${faults.slice(0, 20).join('\n')}`)
}
