import { isCacheStale, type CachedUsage } from '@/lib/translation/usage'

// What the day's allowance for photos lets the user do, as far as the phone knows.

export const NO_PHOTOS_LEFT = 'No photos left today. You can still scan and tap the words, without AI.'

/** Only a fresh count of none says that there are none. */
export const photosOut = (usage: CachedUsage | null): boolean =>
  usage?.photoRemaining === 0 && !isCacheStale(usage)

export const photosBack = (usage: CachedUsage | null): boolean =>
  usage !== null && (isCacheStale(usage) || (usage.photoRemaining ?? 0) > 0)

export const photoCost = (usage: CachedUsage | null): string =>
  usage?.photoLimit === undefined
    ? 'Uses 1 of your daily photos.'
    : `Uses 1 of your ${usage.photoLimit} photos a day.`
