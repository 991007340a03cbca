import { getEntryById, useTranslateEntry, type TranslateEntry } from '@/lib/translate-history'

// Deleted entries stay in the history until other devices know. For the screens they are gone.

const unlessDeleted = (entry: TranslateEntry | null) => (entry?.deleted ? null : entry)

export const undeletedEntry = (id: string | null | undefined) => unlessDeleted(id ? getEntryById(id) : null)
export const useExistingEntry = (id: string | null) => unlessDeleted(useTranslateEntry(id))
