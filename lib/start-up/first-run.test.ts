import { beforeEach, expect, test, vi } from 'vitest'

// Each test is a new installation
beforeEach(() => {
  vi.resetModules()
  return () => void vi.useRealTimers()
})

async function install() {
  await (await import('@/tests/fixtures/dictionary')).openTestDatabase()
  vi.useFakeTimers({ now: 1_000_000, toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  const { getDb, getSetting, setSetting } = await import('@/lib/database/connection')
  const { emit } = await import('@/lib/events')
  const view = (word: string, at = Date.now()) => {
    getDb().run('INSERT OR REPLACE INTO word_history VALUES (?, ?, ?)', [word, word, at])
    emit('history-changed')
    vi.advanceTimersByTime(50)
  }
  return { ...(await import('./first-run')), view, getDb, getSetting, setSetting }
}

const ALL_TIPS = { intro: true, starters: true, studyLine: true }
const NO_TIPS = { intro: false, starters: false, studyLine: false }

test('tips go as they are outgrown, each word counting once', async () => {
  const { currentView, view, getDb, getSetting } = await install()
  expect(currentView()).toEqual(ALL_TIPS)
  expect(getSetting('first_run_since')).toBe('1000000')

  view('猫')
  view('猫')
  view('狗')
  expect(currentView()).toEqual({ intro: true, starters: false, studyLine: true })
  expect(getSetting('first_run_starters')).toBe('1')
  view('茶')
  expect(currentView().intro).toBe(false)

  for (const round of ['review', 'learn']) {
    expect(currentView().studyLine).toBe(true)
    getDb().run(
      `INSERT INTO deck_sessions (id, source_type, source_label, mode, started_at, finished_at, total_cards,
         correct_count, retry_count) VALUES (?, ?, '', '', 0, ?, 1, 1, 0)`,
      [round, round, Date.now()],
    )
    view('茶')
  }
  expect(currentView()).toEqual(NO_TIPS)
})

test('nobody is new who has used the app before, until the tips are brought back', async () => {
  const { currentView, resetFirstRun, view, getSetting } = await install()
  view('猫', 5)
  expect(currentView()).toEqual(NO_TIPS)
  expect(getSetting('first_run_since')).toBe('0')

  resetFirstRun()
  expect(currentView()).toEqual(ALL_TIPS)
  view('狗', 6)
  expect(currentView()).toEqual(ALL_TIPS)
})

test('older data that turns up later ends the tips', async () => {
  const { currentView, view } = await install()
  expect(currentView()).toEqual(ALL_TIPS)
  view('猫', 5)
  expect(currentView()).toEqual(NO_TIPS)
})

test('a start that is no number counts as none', async () => {
  const { currentView, setSetting } = await install()
  setSetting('first_run_since', 'yesterday')
  expect(currentView()).toEqual(NO_TIPS)
})
