import { jest, test } from '@jest/globals'
import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native/pure'
import { ExpoRoot } from 'expo-router'
import requireContext from 'expo-router/build/testing-library/require-context-ponyfill'
import { performance } from 'node:perf_hooks'
import { DeviceEventEmitter, Platform } from 'react-native'
import { wipeUserData } from '@/lib/database/wipe'
import { clearDevLogs, getDevLogs } from '@/lib/dev-log'

const BUSY = 0.5
const WINDOW_MS = 50
const LONGEST_WORK_MS = 20_000
const LONGEST_START_MS = 300_000
const LONGEST_WAIT_MS = 60_000

/** What only happens because these tests know the most common words alone. */
const ofSmallDictionary = /missing from the dictionary/

export { screen, test }

export async function openApp(): Promise<void> {
  render(<ExpoRoot context={requireContext(`${process.cwd()}/app`)} />)
  await screen.findByText('Flashcards', {}, { timeout: LONGEST_START_MS })
  await rest(LONGEST_START_MS)
}

/** Every road starts as a new user's, on the home page. */
export async function startAnew(): Promise<void> {
  if (isRestless) throw new Error('The app is still busy with what an earlier test did')
  wipeUserData({ withSettings: true })
  // A press on the tab that is shown goes back to an empty search
  const tab = screen.getAllByText('Dictionary').at(-1)!
  await press(tab)
  await press(tab)
}

type Element = ReturnType<typeof screen.getByText>

/** Presses what has this text or label. */
export async function press(target: string | RegExp | Element): Promise<void> {
  const element = typeof target === 'string' || target instanceof RegExp ? await see(target) : target
  await userEvent.press(element)
  await rest()
}

export async function type(label: string, text: string): Promise<void> {
  await userEvent.type(await see(label), text)
  await rest()
}

/** Android's own back button; on iOS the page's. */
export async function back(): Promise<void> {
  // at once: on a busy machine a press lasts long enough to lead to the first page
  const button = Platform.OS === 'ios' && (await see('Back'))
  if (button) await act(async () => fireEvent.press(button))
  else DeviceEventEmitter.emit('hardwareBackPress')
  await rest()
}

/** The first thing on the screen that has this text or label, once it is there. */
export async function see(text: string | RegExp): Promise<Element> {
  return until(() => find(text), `“${text}” isn't on the screen`)
}

/** Waits until nothing on the screen has this text or label any more. */
export async function gone(text: string | RegExp): Promise<void> {
  await until(() => !find(text), `“${text}” is still on the screen`)
}

const find = (text: string | RegExp): Element | undefined =>
  [...screen.queryAllByLabelText(text), ...screen.queryAllByText(text)][0]

async function until<Result>(check: () => Result, complaint: string): Promise<NonNullable<Result>> {
  const start = performance.now()
  do {
    const result = check()
    if (result) return result
    await pause()
  } while (performance.now() - start < LONGEST_WAIT_MS)
  throw new Error(`${complaint}. What is there: ${screen.queryAllByText(/\S/).map(textOf).join(' | ')}`)
}

const textOf = (part: Element | string): string =>
  typeof part === 'string' ? part : part.children.map(textOf).join('')

export const pause = (ms = WINDOW_MS) => new Promise((resolve) => setTimeout(resolve, ms))

let isRestless = false

/** Waits until the app has nothing more to do. One that never has drains the phone's battery. */
export async function rest(longest = LONGEST_WORK_MS): Promise<void> {
  const start = performance.now()
  for (;;) {
    const before = performance.eventLoopUtilization()
    await pause()
    if (performance.eventLoopUtilization(before).utilization < BUSY) return
    if (performance.now() - start > longest) {
      isRestless = true
      throw new Error('The app never comes to rest')
    }
  }
}

const logged = [jest.spyOn(console, 'error'), jest.spyOn(console, 'warn')]

/** What went wrong since the last call, as the logs tell. */
export function problems(): string[] {
  const found = [
    ...logged.flatMap((log) => log.mock.calls.map(([message]) => String(message))),
    ...getDevLogs().flatMap(({ level, message }) => (level === 'info' ? [] : [message])),
  ]
  for (const log of logged) log.mockClear()
  clearDevLogs()
  return found.filter((problem) => !ofSmallDictionary.test(problem))
}
