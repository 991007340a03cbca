import { useEffect, useRef, useState } from 'react'
import { deleteActiveSession, saveActiveSession, type ActiveSessionState } from '@/lib/active-session'
import { showConfirm } from '@/lib/alerts'
import {
  dealRound,
  drillRound,
  finishRound,
  keepsPaused,
  openRound,
  type PracticeRound,
  type RoundOutcome,
} from '@/lib/study/practice'
import { buildSourceKey, type PracticeSource } from '@/lib/study/practice-sources'
import type { SessionResult } from '@/lib/study/round'
import { notifySrsChanged } from '@/lib/study/word-srs'
import type { PracticeMode } from '@/lib/study/practice-modes'
import { useLeaveEmpty } from './use-leave'

/** One round after the other from one source, and what each has led to. */
export function usePractice(source: PracticeSource, leave: () => void) {
  const key = buildSourceKey(source)
  const [round, setRound] = useState(() => openRound(source))
  const [outcome, setOutcome] = useState<RoundOutcome | null>(null)
  const dealt = useRef(round?.start.pile ?? [])
  /** The round that can be paused: none that has ended, however late it reports. */
  const running = useRef(round)

  useLeaveEmpty(round === null, leave)

  // the pages below tell which rounds are paused
  useEffect(() => notifySrsChanged, [])

  const play = (next: PracticeRound | null) => {
    running.current = next
    setOutcome(null)
    setRound(next)
  }
  const playNew = () => {
    const next = dealRound(source, dealt.current)
    if (next) dealt.current = [...dealt.current, ...next.start.pile]
    play(next)
  }
  const drop = () => {
    running.current = null
    deleteActiveSession(key)
  }

  return {
    round,
    outcome,
    playNew,
    drill: (missed: string[]) => play(drillRound(source, missed)),
    pause(state: ActiveSessionState) {
      if (round && running.current === round && keepsPaused(source, round))
        saveActiveSession(key, round.title, state)
    },
    finish(mode: PracticeMode, result: SessionResult) {
      running.current = null
      setOutcome(finishRound(source, round!, mode, result))
    },
    async restart() {
      const message = 'Your answers so far are kept. This round ends and a new one starts.'
      if (!(await showConfirm('Restart round?', message, 'Restart', { destructive: true }))) return
      drop()
      playNew()
    },
    async end() {
      const message = 'Your answers so far are kept. The rest of this round is dropped.'
      if (!(await showConfirm('End round?', message, 'End round', { destructive: true }))) return
      drop()
      leave()
    },
  }
}
