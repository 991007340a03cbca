import type { shownItem } from '@/lib/topics/entry-libraries'
import type { LibraryPhoto, TopicWord } from '@/lib/topics/library'
import type { Place } from '@/lib/topics/places'
import { hasMapStill } from './stills'

const MAP = 'map:'

/** Stands among photos for the map of a place, which has no file on the server. */
export const mapStillPhoto = (entry: string, title: string): LibraryPhoto => ({
  file: MAP + entry,
  title,
  author: '',
  licence: '',
  licenceUrl: '',
  source: '',
})

/** The place whose map stands for a photo; null for a real one. */
export const mapOfPhoto = ({ file }: Pick<LibraryPhoto, 'file'>): string | null =>
  file.startsWith(MAP) ? file.slice(MAP.length) : null

/** What stands at the head of a word's page: its photos, and for what is on the map first that. */
export function galleryOf(word: TopicWord, shown: ReturnType<typeof shownItem>): readonly LibraryPhoto[] {
  const photos = shown?.item.photos ?? []
  const entry = shown ? shown.item.entry : word.id
  if ((shown && shown.topic !== 'place') || !hasMapStill(entry)) return photos
  const name = shown ? (shown.item as Place).name : word.simplified
  return [mapStillPhoto(entry, `Map of ${name}`), ...photos]
}
