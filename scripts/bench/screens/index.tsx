import { router, type Href } from 'expo-router'
import { getWordsByHskLevel } from '@/lib/dictionary/lists'
import { getDb } from '@/lib/database/connection'
import { addWordsToDeck, createDeck } from '@/lib/study/decks'
import { WORDS_IN_REVIEW, yearsOfStudy } from '../years-of-study'

// An app of a few screens, for those who measure them in a browser

const frame = () => new Promise(requestAnimationFrame)
const countTexts = () => document.querySelectorAll('[dir="auto"], [dir="auto"] span').length

/** Resolves once a screen with texts has been painted. */
async function painted() {
  while (countTexts() === 0) await frame()
  await new Promise((resolve) => setTimeout(resolve))
}

/** How long a new screen takes to appear, how many texts it has and, if asked, how long a tap may then have to wait. */
async function openScreen(path: Href, watch = false) {
  const start = performance.now()
  router.push(path)
  await painted()
  const ms = performance.now() - start
  return { ms, texts: countTexts(), wait: watch ? await longestWait() : 0 }
}

/** The longest time without a chance for a tap within the next second. */
const longestWait = () =>
  new Promise<number>((resolve) => {
    let longest = 0
    let last = performance.now()
    const end = last + 1000
    const { port1, port2 } = new MessageChannel()
    port1.onmessage = () => {
      const now = performance.now()
      longest = Math.max(longest, now - last)
      last = now
      if (now < end) port2.postMessage(null)
      else resolve(longest)
    }
    port2.postMessage(null)
  })

async function goBack() {
  router.back()
  while (countTexts() > 0) await frame()
}

/** Opens a round of so many cards. */
async function startRound(cards: number) {
  const { id } = await createDeck('Long')
  const words = getWordsByHskLevel(3, 'frequency', cards)
  await addWordsToDeck(
    id,
    words.map((word) => word.id),
  )
  router.push(`/practice?source=deck&deckId=${id}` as Href)
}

/** Someone has learned for years. Returns how long the words in review take to be read, and nothing else. */
function studyForYears(): number {
  const db = getDb()
  db.exec(yearsOfStudy(Date.now()))
  const times = [1, 2, 3].map(() => {
    const start = performance.now()
    db.all(WORDS_IN_REVIEW)
    return performance.now() - start
  })
  return Math.min(...times)
}

const firstWord = () => document.elementFromPoint(100, 150)?.closest('[role=button]')?.textContent

/** How many frames pass until a press on a filter of a word list shows other words. */
async function framesToShow(filter: string): Promise<number> {
  const before = firstWord()
  const buttons = [...document.querySelectorAll<HTMLElement>('[role=button]')]
  buttons.find((button) => button.textContent!.startsWith(filter))!.click()
  let frames = 0
  while (firstWord() === before) {
    await frame()
    frames++
  }
  return frames
}

Object.assign(globalThis, {
  bench: { openScreen, longestWait, goBack, startRound, studyForYears, framesToShow },
})

export default function Start() {
  return null
}
