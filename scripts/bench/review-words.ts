import { inScreens } from './browser'

const OPENINGS = 5
const LIMIT = 3
const MAX_FRAMES = 2
const FILTERS = ['Due', 'Weak', 'Practicing', 'Solid', 'All']

/** How soon a list of 20,000 words is there, and the words of each of its filters. */
export const benchReviewWords = () =>
  inScreens(async (page) => {
    const sql = await page.evaluate<number>('bench.studyForYears()')
    const times: number[] = []
    for (let i = 0; i < OPENINGS; i++) {
      if (i > 0) await page.evaluate('bench.goBack()')
      times.push(await page.evaluate<number>(`bench.openScreen('/review-words').then(({ ms }) => ms)`))
    }
    const ms = Math.min(...times)
    report(
      `A list of 20,000 words: ${(ms / sql).toFixed(2)} × the SQL for its rows (${ms.toFixed(0)} ms to ` +
        `${sql.toFixed(0)} ms), at most ${LIMIT}`,
      ms <= LIMIT * sql,
    )
    const frames: number[] = []
    for (const filter of [...FILTERS, ...FILTERS])
      frames.push(await page.evaluate<number>(`bench.framesToShow('${filter} ')`))
    const most = Math.max(...frames)
    report(`Frames until a filter shows its words: ${most}, at most ${MAX_FRAMES}`, most <= MAX_FRAMES)
  })

function report(text: string, isFast: boolean) {
  console.log(`${text} ${isFast ? '✓' : '✗'}`)
  if (!isFast) process.exitCode = 1
}
