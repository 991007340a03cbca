const LONGEST_QUERY = 200

/** Nobody looks up a text of this length: it is one to translate. */
export const isTooLong = (query: string): boolean => query.trim().length > LONGEST_QUERY
