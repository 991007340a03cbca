import * as SecureStore from 'expo-secure-store'

// Readable while the phone is locked too: the app may have to store a new token just after it left the screen
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK }

/** Secrets, in the phone's own safe. */
export const secureStore = {
  get: (key: string): Promise<string | null> => SecureStore.getItemAsync(key, options),
  set: (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value, options),
  remove: (key: string): Promise<void> => SecureStore.deleteItemAsync(key, options),
}
