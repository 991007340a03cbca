import type { ShelfPick } from './shelves'

/** The festival that comes next. The app has no calendar of festivals yet. */
export const nextFestival = (_day: number): ShelfPick | null => null
