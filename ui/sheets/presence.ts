/**
 * How a sheet or a dialog comes and goes. It is drawn out of sight first ("settling"), so that it moves in at
 * its real size, and it stays drawn until it has moved out.
 */
export type Phase = 'closed' | 'settling' | 'opening' | 'open' | 'closing'

/** The caller shows and hides, the user dismisses; `settled` and `ended` tell that a wait is over. */
export type PresenceSignal = 'show' | 'hide' | 'dismiss' | 'settled' | 'ended'

export type Presence = {
  phase: Phase
  /** It has arrived, once, since it was opened. */
  shown: boolean
  /** The user closed it, and the caller is to be told when it has gone. */
  dismissed: boolean
}

const steps: Record<Phase, Partial<Record<PresenceSignal, Phase>>> = {
  closed: { show: 'settling' },
  settling: { settled: 'opening', hide: 'closed', dismiss: 'closed' },
  opening: { ended: 'open', hide: 'closing', dismiss: 'closing' },
  open: { hide: 'closing', dismiss: 'closing' },
  closing: { ended: 'closed', show: 'opening' },
}

export const absent: Presence = { phase: 'closed', shown: false, dismissed: false }

export function nextPresence(presence: Presence, signal: PresenceSignal): Presence {
  const phase = steps[presence.phase][signal]
  if (!phase) return presence
  return {
    phase,
    shown: phase === 'open' || (presence.shown && phase !== 'closed'),
    dismissed: signal === 'dismiss' || (presence.dismissed && signal === 'ended'),
  }
}
