import * as SecureStore from 'expo-secure-store'

// Readable while the phone is locked too: the app may have to store a new token just after it left the screen. And on
// this phone alone: out of a backup another one would get the same refresh token, which is good for one of them.
const here = {
  keychainService: 'kavlo',
  keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
}
/** Where earlier versions kept the same for backups to take along. */
const earlier = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK }

async function set(key: string, value: string): Promise<void> {
  await SecureStore.setItemAsync(key, value, here)
  await SecureStore.deleteItemAsync(key, earlier)
}

/** Secrets, in the phone's own safe. */
export const secureStore = {
  async get(key: string): Promise<string | null> {
    const value = await SecureStore.getItemAsync(key, here)
    if (value !== null) return value
    const old = await SecureStore.getItemAsync(key, earlier)
    if (old !== null) await set(key, old)
    return old
  },
  set,
  async remove(key: string): Promise<void> {
    // in this order, or an old value would be back if the app were killed between the two
    await SecureStore.deleteItemAsync(key, earlier)
    await SecureStore.deleteItemAsync(key, here)
  },
}
