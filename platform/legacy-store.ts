import AsyncStorage from '@react-native-async-storage/async-storage'

/** Where the app kept its data before it had a database. Read once, to import what is left there. */
export const legacyStore = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  remove: (keys: string[]): Promise<void> => AsyncStorage.multiRemove(keys),
}
