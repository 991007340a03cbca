/** A library's data: its items under its name, and the entries of their other names with the main ones. */
export type TopicFile = { others?: Record<string, unknown> } & Record<string, unknown>

// The bundle holds each file as a module of its own, which is evaluated when it is first required
const readers = {
  dishes: () => require('@/assets/data/dishes.json'),
  people: () => require('@/assets/data/people.json'),
  ingredients: () => require('@/assets/data/ingredients.json'),
  festivals: () => require('@/assets/data/festivals.json'),
  animals: () => require('@/assets/data/animals.json'),
  places: () => require('@/assets/data/places.json'),
}

/** The topic libraries, as their files, their photos and their pages are called. */
export type TopicLibraryName = keyof typeof readers

export const TOPIC_LIBRARY_NAMES = Object.keys(readers) as TopicLibraryName[]

export const readTopicFile = (name: TopicLibraryName): TopicFile => readers[name]()
