import { useEffect, useState } from 'react'
import { getDb } from '@/lib/database/connection'
import { nextEditTime } from '@/lib/database/edit-time'
import { devWarn } from '@/lib/dev-log'
import { resolveSimplified } from '@/lib/dictionary/lookup'
import { emit, on } from '@/lib/events'
import { scheduleSync } from '@/lib/study/schedule-sync'
import { recordView } from '@/lib/study/word-stats'

const SHOWN_WORDS = 30
const BROADCAST_DELAY_MS = 300

type ViewOptions = {
  simplified?: string
  /** Lets a screen that is just opening draw before the lists of recent words do. */
  deferBroadcast?: boolean
}

/** Notes that the user has opened the page of a word. */
export function recordWordView(entryId: string, { simplified, deferBroadcast = true }: ViewOptions = {}) {
  try {
    const characters = simplified ?? resolveSimplified(entryId)
    getDb().run('INSERT OR REPLACE INTO word_history (entry_id, simplified, viewed_at) VALUES (?, ?, ?)', [
      entryId,
      characters,
      nextEditTime(),
    ])
    recordView(entryId, characters)
    if (deferBroadcast) setTimeout(() => emit('history-changed'), BROADCAST_DELAY_MS)
    else emit('history-changed')
    scheduleSync()
  } catch (error) {
    devWarn(`history write failed for ${entryId}`, error)
  }
}

/** The entry ids of the words that were looked at last, the latest first. */
function latestViews(): string[] {
  try {
    return getDb()
      .all<{ entry_id: string }>('SELECT entry_id FROM word_history ORDER BY viewed_at DESC LIMIT ?', [
        SHOWN_WORDS,
      ])
      .map((row) => row.entry_id)
  } catch (error) {
    devWarn('history load failed', error)
    return []
  }
}

export function useWordHistory() {
  const [history, setHistory] = useState(latestViews)
  useEffect(() => {
    const stopListening = [
      on('history-changed', () => setHistory(latestViews())),
      on('data-cleared', () => setHistory([])),
    ]
    return () => stopListening.forEach((stop) => stop())
  }, [])
  return { history, clearHistory }
}

function clearHistory(): void {
  try {
    getDb().run('DELETE FROM word_history')
    emit('history-changed')
  } catch (error) {
    devWarn('history clear failed', error)
  }
}
