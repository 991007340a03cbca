import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { AppState } from 'react-native'
import type { ActiveSessionState } from '@/lib/active-session'
import { stopPlayback } from '@/lib/audio/engine'
import { devWarn } from '@/lib/dev-log'
import type { RoundRules } from '@/lib/study/practice'
import type { PracticeMode } from '@/lib/study/practice-modes'
import { afterAnswer, roundResult, type SessionResult } from '@/lib/study/round'
import { recordFlashcardResult } from '@/lib/study/word-stats'

/** A new card takes no answer at first: the second press of a double click was meant for the card before. */
const LOCK_MS = 150

type Events = {
  /** The round as it can be continued: after each answer, and whenever the user may be gone. */
  onPause: (round: ActiveSessionState) => void
  onFinish: (result: SessionResult) => void
}

/** Plays a round: what it has come to, and what can be done with the card on top. */
export function useRound(start: ActiveSessionState, rules: RoundRules, { onPause, onFinish }: Events) {
  const [round, setRound] = useState(start)
  // the card begins anew when it asks for something else
  const [mode, setMode] = useState<PracticeMode>('vocabulary')
  if (mode !== rules.mode) {
    setMode(rules.mode)
    setRound({ ...round, revealed: false })
  }

  const elapsedMs = useTimeInView(start.elapsedMs)
  const face = round.wordResults.length

  const shown = useRef({ face, lockedUntil: 0 })
  useEffect(() => {
    shown.current = { face, lockedUntil: performance.now() + LOCK_MS }
  }, [face])

  const pause = useEffectEvent(() => {
    if (round.wordResults.length > 0) onPause({ ...round, elapsedMs: elapsedMs() })
  })
  useEffect(() => {
    const appState = AppState.addEventListener('change', (state) => {
      if (state !== 'active') pause()
    })
    return () => {
      appState.remove()
      pause()
    }
  }, [])

  const reveal = () => setRound({ ...round, revealed: true })

  /** False when it can't have been meant for this card, or comes from one that was answered while it flew away. */
  const answer = (correct: boolean): boolean => {
    if (shown.current.face !== face || performance.now() < shown.current.lockedUntil) return false
    shown.current.lockedUntil = Infinity
    stopPlayback()
    try {
      recordFlashcardResult(round.pile[0]!, correct, rules.mode, { schedule: rules.schedule })
    } catch (error) {
      devWarn('answer not recorded', error)
    }
    const next = { ...afterAnswer(round, correct, rules.missedMode), elapsedMs: elapsedMs() }
    if (next.pile.length === 0) {
      onFinish(roundResult(next))
    } else {
      setRound(next)
      onPause(next)
    }
    return true
  }

  return { round, face, reveal, answer }
}

/** Counts on from `before` while the user sees the app. */
function useTimeInView(before: number): () => number {
  const counted = useRef(before)
  const since = useRef<number | null>(null)
  const read = () => counted.current + (since.current === null ? 0 : Date.now() - since.current)

  useEffect(() => {
    since.current = Date.now()
    const appState = AppState.addEventListener('change', (state) => {
      if (since.current !== null) counted.current += Date.now() - since.current
      since.current = state === 'active' ? Date.now() : null
    })
    return () => appState.remove()
  }, [])
  return read
}
