import { getMeta, setMeta } from '@/lib/database/meta'
import { newUuid } from '@/lib/uuid'

const DEVICE_ID = 'device_id'

/** Tells this installation from others, whoever is signed in. Made at first use. */
export function getDeviceId(): string {
  const known = getMeta(DEVICE_ID)
  if (known) return known
  const id = newUuid()
  setMeta(DEVICE_ID, id)
  return id
}
