import { useSyncExternalStore } from 'react'
import { createStore } from '@/lib/store'

/** Entry ids of the people whose rows somebody looked at. Lists of hundreds fetch photos for nobody else. */
const allowed = createStore<ReadonlySet<string>>(new Set())

export function allowPersonPhotos(entries: readonly string[]): void {
  const known = allowed.get()
  if (entries.some((entry) => !known.has(entry))) allowed.set(new Set([...known, ...entries]))
}

export const usePersonPhotosAllowed = (entry: string): boolean =>
  useSyncExternalStore(
    allowed.subscribe,
    () => allowed.get().has(entry),
    () => false,
  )
