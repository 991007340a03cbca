import { createSignal, type Signal } from './store'

/**
 * Change notices between the stores and whoever shows their data. An event says only that something
 * changed; listeners read the new state from its owner.
 */
export type AppEvent =
  | 'auth-changed'
  /** Still signed in, but not for long: the last chance to end what was begun in their name. */
  | 'user-leaving'
  | 'srs-changed'
  | 'decks-changed'
  | 'history-changed'
  | 'translate-history-changed'
  | 'data-cleared'
  | 'usage-changed'
  | 'usage-used'
  | 'scans-changed'
  | 'scan-view-changed'

const signals = new Map<AppEvent, Signal>()

function signalOf(name: AppEvent): Signal {
  const signal = signals.get(name) ?? createSignal()
  signals.set(name, signal)
  return signal
}

/** Calls `listener` at every `emit(name)` until the returned function is called. */
export const on = (name: AppEvent, listener: () => void): (() => void) => signalOf(name).subscribe(listener)

/** The same for several, where one listener follows them all. */
export function onAny(names: AppEvent[], listener: () => void): () => void {
  const stops = names.map((name) => on(name, listener))
  return () => stops.forEach((stop) => stop())
}

/** Nothing is caught here: a listener that throws stops the others and its error reaches the caller. */
export const emit = (name: AppEvent): void => signalOf(name).send()
