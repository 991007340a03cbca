import { showConfirm } from '@/lib/alerts'
import { deleteAllScans, deleteScan } from '@/lib/scan/store'
import type { ScanSummary } from '@/lib/scan/summaries'
import type { TranslateRow } from '@/lib/translate-history'
import { deleteAllTranslations, deleteTranslation } from '@/lib/translation/jobs'

export const FILTERS = { all: 'All', text: 'Text', photo: 'Photos' }
export type Filter = keyof typeof FILTERS

/** What the list of recent translations has a row for. */
export type RecentItem = TranslateRow | ScanSummary

export const isScan = (item: RecentItem): item is ScanSummary => 'ocrState' in item
export const keyOf = (item: RecentItem): string => (isScan(item) ? `scan-${item.id}` : item.id)

/** Both kinds together, newest first. Every word of the search has to be there, in whatever order. */
export function findRecent(history: TranslateRow[], scans: ScanSummary[], search: string): RecentItem[] {
  const terms = search.split(/\s+/)
  return [...history, ...scans]
    .filter(({ searchText }) => terms.every((term) => searchText.includes(term)))
    .sort((a, b) => b.createdAt - a.createdAt)
}

export const passes = (item: RecentItem, filter: Filter): boolean =>
  filter === 'all' || isScan(item) === (filter === 'photo')

const GALLERY = 'Your photo gallery is not touched.'
const LONGEST_IN_QUESTION = 40

const shorten = (text: string): string =>
  text.length > LONGEST_IN_QUESTION ? `${text.slice(0, LONGEST_IN_QUESTION)}…` : text

/** Deletes it if the user is sure, and tells whether. */
export async function askToDelete(item: RecentItem): Promise<boolean> {
  const ask = (title: string, message: string) => showConfirm(title, message, 'Delete', { destructive: true })
  if (isScan(item)) {
    const message = `The photo and what was read from it will be removed from this phone. ${GALLERY}`
    const isSure = await ask('Delete scan?', message)
    if (isSure) await deleteScan(item.id)
    return isSure
  }
  const isSure = await ask('Delete translation?', `Remove "${shorten(item.input)}" from history?`)
  if (isSure) deleteTranslation(item.id)
  return isSure
}

/** The same for all translations and all scans. The numbers tell how many there are; what has none is kept. */
export async function askToClear(translations: number, scans: number): Promise<boolean> {
  const what = [
    translations > 0 && `${translations} translation${translations === 1 ? '' : 's'}`,
    scans > 0 && `${scans} scan${scans === 1 ? '' : 's'}`,
  ]
  const message = `Remove ${what.filter(Boolean).join(' and ')}? This can't be undone.`
  const isSure = await showConfirm('Clear history?', scans > 0 ? `${message} ${GALLERY}` : message, 'Clear', {
    destructive: true,
  })
  if (isSure && scans > 0) await deleteAllScans()
  if (isSure && translations > 0) deleteAllTranslations()
  return isSure
}
