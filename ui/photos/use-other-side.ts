import { shownItem, type EntryLibraries } from '@/lib/topics/entry-libraries'
import { LIBRARIES } from '@/lib/topics/libraries'
import { usePrefetchPhoto } from '@/lib/topics/photo-state'
import type { WordSide } from '@/lib/topics/side'

/** Fetches the photo that a word with two sides shows once it is switched to the other. */
export function usePhotoOfOtherSide(libraries: EntryLibraries, side: WordSide | undefined): void {
  const other = side && shownItem(libraries, side === 'food' ? 'animal' : 'food')
  usePrefetchPhoto(LIBRARIES[other?.topic ?? 'animal'].page.name, other?.item.photos[0]?.file)
}
