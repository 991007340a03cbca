/** The web build is younger than the database: there is nothing to import. */
export const legacyStore = {
  get: async (_key: string): Promise<string | null> => null,
  remove: async (_keys: string[]): Promise<void> => {},
}
