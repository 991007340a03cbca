/** What is wrong with our lines of one kind, and which are still to be written. */
export interface LineCheck {
  faults: string[]
  missing: string[]
  total: number
}

/** Every word of the syllabus and every part of one has its line. */
export function requireLines(what: string, { faults, missing }: LineCheck): void {
  const all = [...faults, ...missing.map((each) => `${each}: no line`)]
  if (all.length > 0)
    throw new Error(`${all.length} faults in our lines for ${what}:\n${all.slice(0, 20).join('\n')}`)
}
