const values = new Map<string, string>()

export const secureStore = {
  get: async (key: string): Promise<string | null> => values.get(key) ?? null,
  set: async (key: string, value: string): Promise<void> => void values.set(key, value),
  remove: async (key: string): Promise<void> => void values.delete(key),
}
