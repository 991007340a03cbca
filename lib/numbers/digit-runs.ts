const RUNS = /(?<=((?:\d+[-‐–]){0,10}))\d+(?:[-‐–]\d+){0,10}/y

/** The runs of digits that single dashes join to the one that begins at this place: 2024, 01 and 15. */
export function runsJoinedByDashes(text: string, start: number): string[] {
  RUNS.lastIndex = start
  const [onwards, before] = RUNS.exec(text)!
  return (before + onwards).split(/[-‐–]/)
}

export function isDate(runs: string[]): boolean {
  const others = runs.filter((run) => run.length !== 4)
  return runs.length <= 3 && others.length === runs.length - 1 && others.every((run) => run.length <= 2)
}

export function isPhoneNumber(runs: string[]): boolean {
  if (runs.length < 2 || isDate(runs)) return false
  if (runs.length > 2) return runs.join('').length >= 10
  return runs[0]!.startsWith('0') || runs[1]!.length >= 7
}
