/**
 * Whether every word of the syllabus and every part of one has its line. While the lines are being written the build
 * only reports how many are missing; turn this on with the last of them, and a missing line fails the build.
 */
const ALL_IS_WRITTEN = false

/** What is wrong with our lines of one kind, and which are still to be written. */
export interface LineCheck {
  faults: string[]
  missing: string[]
  total: number
}

export function requireLines(what: string, { faults, missing, total }: LineCheck): void {
  const all = ALL_IS_WRITTEN ? [...faults, ...missing.map((each) => `${each}: no line`)] : faults
  if (all.length > 0)
    throw new Error(`${all.length} faults in our lines for ${what}:\n${all.slice(0, 20).join('\n')}`)
  if (missing.length > 0) console.log(`${missing.length} of ${total} ${what} have no line of our own yet`)
}
