/** A library's data: its items under its name, and the entries of their other names with the main ones. */
export type TopicFile = { others?: Record<string, unknown> } & Record<string, unknown>

/** The app brings no topic library yet. */
export const readTopicFile = (_name: string): TopicFile => ({})
