import { inScreens } from './browser'

const ROUNDS = 4
const SLOWEST_OPENING = 1.5
const FEWEST_FRAMES = 0.4

interface Seen {
  ms: number
  perSecond: number
}

/** What 200 lines of text over a photo cost, beside the renderer drawing the photo alone. */
export const benchPhoto = () =>
  inScreens(async (page) => {
    const see = (look: string) => page.evaluate<Seen>(`bench.zoomPhoto('${look}')`)
    const best = (seen: Seen[]): Seen => ({
      ms: Math.min(...seen.map(({ ms }) => ms)),
      perSecond: Math.max(...seen.map(({ perSecond }) => perSecond)),
    })
    // Loads the renderer, and measures where the ink is
    for (const look of ['bare', 'words']) await see(look)
    const bare: Seen[] = []
    const looks: Record<string, Seen[]> = { words: [], pinyin: [], english: [] }
    for (let round = 0; round < ROUNDS; round++) {
      bare.push(await see('bare'))
      for (const [look, seen] of Object.entries(looks)) seen.push(await see(look))
    }
    for (const [look, seen] of Object.entries(looks)) report(look, best(seen), best(bare))
  })

function report(look: string, { ms, perSecond }: Seen, bare: Seen): void {
  const [opening, frames] = [ms / bare.ms, perSecond / bare.perSecond]
  const mark = (holds: boolean) => (holds ? '✓' : '✗')
  console.log(
    `Photo with 200 lines (${look}): opens in ${opening.toFixed(2)} × the photo alone ` +
      `(${ms.toFixed(0)} ms to ${bare.ms.toFixed(0)} ms), at most ${SLOWEST_OPENING} ` +
      `${mark(opening <= SLOWEST_OPENING)}; zooming keeps ${frames.toFixed(2)} of its frames ` +
      `(${perSecond.toFixed(0)} to ${bare.perSecond.toFixed(0)} a second), at least ${FEWEST_FRAMES} ` +
      mark(frames >= FEWEST_FRAMES),
  )
  if (opening > SLOWEST_OPENING || frames < FEWEST_FRAMES) process.exitCode = 1
}
