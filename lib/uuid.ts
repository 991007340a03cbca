import { devWarn } from '@/lib/dev-log'
import { randomId } from '@/platform/random-id'

/** A version-4 UUID. */
export function newUuid(): string {
  try {
    return randomId()
  } catch (error) {
    devWarn('no generator for ids, using plain random numbers', error)
    return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
      const digit = Math.floor(Math.random() * 16)
      return (place === 'x' ? digit : (digit & 3) | 8).toString(16)
    })
  }
}
