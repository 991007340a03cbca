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

type Listener = () => void

const listeners = new Map<AppEvent, Set<Listener>>()

/** Calls `listener` at every `emit(name)` until the returned function is called. */
export function on(name: AppEvent, listener: Listener): () => void {
  let forName = listeners.get(name)
  if (!forName) listeners.set(name, (forName = new Set()))
  forName.add(listener)
  return () => void forName.delete(listener)
}

/** Nothing is caught here: a listener that throws stops the others and its error reaches the caller. */
export function emit(name: AppEvent): void {
  listeners.get(name)?.forEach((listener) => listener())
}
