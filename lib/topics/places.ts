import { topicLibrary, type TopicItem } from './library'

export interface Place extends TopicItem {
  kind: string
}

const library = topicLibrary<Place>('places')

export const getPlace = library.ofWord
export const getMainPlace = library.ofOtherName
export const allPlaces = library.all
