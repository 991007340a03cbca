/** A library's data: its items under its name, and the entries of their other names with the main ones. */
export type TopicFile = { others?: Record<string, unknown> } & Record<string, unknown>

/** The topic libraries, as their files, their photos and their pages are called. */
export type TopicLibraryName = 'dishes' | 'people' | 'ingredients' | 'festivals' | 'animals' | 'places'

// The bundle holds each file as a module of its own, which is evaluated when it is first required
const readers: Partial<Record<TopicLibraryName, () => TopicFile>> = {
  animals: () => require('@/assets/data/animals.json'),
}

/** Libraries that the app doesn't bring are empty. */
export const readTopicFile = (name: TopicLibraryName): TopicFile => readers[name]?.() ?? {}
