/** What names a person of the topic library: their dictionary entry and their English name. */
export interface NamedPerson {
  entry: string
  name?: string | null
}

// The app has no library of people yet.
export const readPeople = (): NamedPerson[] => []
