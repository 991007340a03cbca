import { beforeEach, expect, test, vi } from 'vitest'
import type { SearchMatch } from './search'
import { createSearchSession } from './session'

const engine = vi.hoisted(() => ({
  clock: 0,
  takes: 5,
  searched: [] as string[],
  find: (_query: string, _fuzzy: boolean): unknown[] => [{}],
}))
vi.mock('./breakdown', () => ({ breakDown: () => [] }))
vi.mock('./search', () => ({
  searchWithSections(query: string, _limit: number, { fuzzy }: { fuzzy: boolean }) {
    engine.searched.push(fuzzy ? `~${query}` : query)
    engine.clock += engine.takes
    return engine.find(query, fuzzy) as SearchMatch[]
  },
}))

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  vi.spyOn(performance, 'now').mockImplementation(() => engine.clock)
  Object.assign(engine, { takes: 5, searched: [], find: () => [{}] })
})

/** How long the session waits before it searches for a text. */
function delayOf(session: ReturnType<typeof createSearchSession>, text: string): number {
  session.request(text)
  let waited = 0
  for (; !engine.searched.includes(text); waited++) vi.advanceTimersByTime(1)
  return waited
}

test('the wait follows the cost of the last searches', () => {
  const session = createSearchSession('')
  expect(delayOf(session, 'first')).toBe(16)
  engine.takes = 200
  expect(delayOf(session, 'slow')).toBe(16)
  engine.takes = 5
  const delays = ['a', 'b', 'c', 'd', 'e', 'f'].map((text) => delayOf(session, text))
  expect(delays).toEqual([120, 120, 72, 43, 26, 16].map((ms) => expect.closeTo(ms, -0.5)))
})

test('only the latest text is searched, and the old results stay until then', () => {
  const session = createSearchSession('')
  for (const text of ['n', 'ni', 'nih', 'niha', 'nihao']) {
    session.request(text)
    vi.advanceTimersByTime(15)
  }
  vi.advanceTimersByTime(1)
  expect(engine.searched).toEqual(['nihao'])

  session.request('nihaom')
  expect(session.getState()).toMatchObject({ query: 'nihaom', resultQuery: 'nihao', settled: false })
  expect(session.getState().results).toHaveLength(1)
  session.request(' ')
  expect(session.getState()).toMatchObject({ query: ' ', results: [], settled: true })
  vi.runAllTimers()
  expect(engine.searched).toEqual(['nihao'])
})

test('a misspelling is looked for after a while, unless more is typed', () => {
  engine.find = (query, fuzzy) => (fuzzy && query === 'recieve' ? [{}] : [])
  const session = createSearchSession('reciev')
  session.start()
  vi.advanceTimersByTime(16 + 249)
  expect(session.getState().settled).toBe(false)
  session.request('recieve')
  vi.advanceTimersByTime(16 + 250)
  expect(engine.searched).toEqual(['reciev', 'recieve', '~recieve'])
  expect(session.getState()).toMatchObject({ results: [{}], resultQuery: 'recieve', settled: true })
})

test('drawn text is searched once, as soon as the box shows it', () => {
  const session = createSearchSession('')
  session.request('你', true)
  session.screenUpdated()
  session.screenUpdated()
  vi.runAllTimers()
  expect(engine.searched).toEqual(['你'])
})

test('a text that is too long for a search is answered at once', () => {
  const session = createSearchSession('')
  session.request('好'.repeat(200))
  expect(session.getState().settled).toBe(false)
  session.request('好'.repeat(201))
  expect(session.getState()).toMatchObject({ results: [], settled: true })
  vi.runAllTimers()
  expect(engine.searched).toEqual([])
})

test('a search that fails finds nothing', () => {
  engine.find = () => {
    throw new Error('disk I/O error')
  }
  const session = createSearchSession('cat')
  session.start()
  vi.runAllTimers()
  expect(session.getState()).toMatchObject({ results: [], breakdown: [], settled: true })
})
