import Storage from 'expo-sqlite/kv-store'

/** A few short texts that are needed before the database is open. A storage that fails throws. */
export const keyValue = {
  get: (key: string): string | null => Storage.getItemSync(key),
  set: (key: string, value: string): void => Storage.setItemSync(key, value),
  remove: (key: string): void => void Storage.removeItemSync(key),
  /** Whether what was set a few seconds ago can be gone after a crash. */
  isLate: false,
}
