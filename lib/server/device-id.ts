import { getMeta, setMeta } from '@/lib/database/meta'
import { devWarn } from '@/lib/dev-log'
import { randomId } from '@/platform/random-id'

const DEVICE_ID = 'device_id'

/** Tells this installation from others, whoever is signed in. Made at first use. */
export function getDeviceId(): string {
  const known = getMeta(DEVICE_ID)
  if (known) return known
  const id = newId()
  setMeta(DEVICE_ID, id)
  return id
}

function newId(): string {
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
