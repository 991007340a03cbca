import { readFileSync } from 'node:fs'
import { inScreens } from './browser'

const ROUNDS = 3
const SLOWEST = 1.5

type Bench = { bench: typeof import('./screens/measure-shutter') }

/** From the shutter to the first words that can be tapped. */
export async function benchShutter(): Promise<void> {
  const picture = `data:image/jpeg;base64,${readFileSync('tests/fixtures/pictures/from-the-side.jpg', 'base64')}`
  await inScreens(async (page) => {
    const measure = () =>
      page.evaluate((address) => (globalThis as unknown as Bench).bench.measureShutter(address), picture)
    const rounds = []
    for (let round = 0; round < ROUNDS; round++) rounds.push(await measure())
    const search = Math.min(...rounds.map((round) => round.search))
    const bare = Math.min(...rounds.map((round) => round.bare))
    const ratio = search / bare
    console.log(
      `From the shutter to the first word: ${ratio.toFixed(2)} × the recogniser alone ` +
        `(${search.toFixed(0)} ms to ${bare.toFixed(0)} ms), at most ${SLOWEST} ${ratio <= SLOWEST ? '✓' : '✗'}`,
    )
    if (ratio > SLOWEST) process.exitCode = 1
  })
}
