import { createSignal, useStore } from '@/lib/store'
import type { TranslationResult } from './result'

// The answers that are growing, by the id of their entry. What is complete is in the history.

const partials = new Map<string, TranslationResult>()
const changed = createSignal()

export const getPartial = (id: string): TranslationResult | null => partials.get(id) ?? null

export function setPartial(id: string, result: TranslationResult): void {
  partials.set(id, result)
  changed.send()
}

export function clearPartial(id: string): void {
  if (partials.delete(id)) changed.send()
}

export const usePartialTranslation = (id: string | null): TranslationResult | null =>
  useStore({ get: () => (id ? getPartial(id) : null), subscribe: changed.subscribe })
