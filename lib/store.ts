import { useSyncExternalStore } from 'react'

/** Tells whoever listens that something has changed, and hands over what they can't read elsewhere. */
export interface Signal<News = void> {
  send(news: News): void
  /** Until the returned function is called. */
  subscribe(listener: (news: News) => void): () => void
}

export function createSignal<News = void>(): Signal<News> {
  const listeners = new Set<(news: News) => void>()
  return {
    send(news) {
      for (const listener of listeners) listener(news)
    },
    subscribe(listener) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

/** A value that several screens share. Each change reaches its listeners at once. */
export interface Store<Value> {
  get(): Value
  set(next: Value): void
  subscribe(listener: () => void): () => void
}

export function createStore<Value>(initial: Value): Store<Value> {
  let value = initial
  const changed = createSignal()
  return {
    get: () => value,
    set(next) {
      if (Object.is(next, value)) return
      value = next
      changed.send()
    },
    subscribe: changed.subscribe,
  }
}

/** The value, drawn anew whenever it changes. */
export const useStore = <Value>({ get, subscribe }: Pick<Store<Value>, 'get' | 'subscribe'>): Value =>
  useSyncExternalStore(subscribe, get, get)
