import type { Call } from './router'
import type { StandIn } from './stand-in'

/** A day's translations and photos, by tier. */
const LIMITS: Record<string, [translations: number, photos: number]> = {
  guest: [10, 2],
  free: [25, 5],
  pro: [200, 50],
}
const DAY_MS = 24 * 60 * 60_000

export type Used = { day: number; translations: number; photos: number }

/** Tells what whoever asks has used today, and may use. Without an account that is the phone's. */
export function countUses({ accounts, keep }: StandIn) {
  const usedBy = keep<Record<string, Used>>('usage', {})
  return (call: Call) => {
    const account = call.headers.authorization ? accounts.signedIn(call).account : undefined
    const tier = account?.tier ?? 'guest'
    const who = String(account?.id ?? call.headers['x-device-id'])
    const day = Math.floor(Date.now() / DAY_MS)
    if (usedBy[who]?.day !== day) usedBy[who] = { day, translations: 0, photos: 0 }
    const used = usedBy[who]
    const [translateLimit, photoLimit] = LIMITS[tier]!
    const left = () => ({
      translateRemaining: Math.max(0, translateLimit - used.translations),
      translateLimit,
      photoRemaining: Math.max(0, photoLimit - used.photos),
      photoLimit,
    })
    return { used, left, tier, resetsAt: new Date((day + 1) * DAY_MS).toISOString() }
  }
}
