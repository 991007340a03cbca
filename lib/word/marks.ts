/** From and to, as offsets in a text. */
export type Mark = readonly [start: number, end: number]

/** Cuts a piece that begins at `start` of its text where marks begin and end. */
export function markedRuns(
  piece: string,
  start: number,
  marks: readonly Mark[],
): { text: string; marked: boolean }[] {
  const runs: { text: string; marked: boolean }[] = []
  for (let i = 0; i < piece.length; i++) {
    const marked = marks.some(([from, to]) => from <= start + i && start + i < to)
    const run = runs.at(-1)
    if (run?.marked === marked) run.text += piece[i]
    else runs.push({ text: piece[i]!, marked })
  }
  return runs
}
