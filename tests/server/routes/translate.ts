import { EventStream, refuse, Reply, type Call } from '../router'
import type { RouteModule } from '../stand-in'
import { translate, type Answer } from '../translator'

/** A day's translations and photos, by tier. */
const LIMITS: Record<string, [translations: number, photos: number]> = {
  guest: [10, 2],
  free: [25, 5],
  pro: [200, 50],
}
const DAY_MS = 24 * 60 * 60_000
const LISTS = ['sentences', 'answers', 'notes', 'words', 'alternatives'] as const

type Used = { day: number; translations: number; photos: number }

export const translateRoutes: RouteModule = ({ accounts, keep }) => {
  const usedBy = keep<Record<string, Used>>('usage', {})
  const counted = keep<Record<string, true>>('counted-translations', {})

  /** What whoever asks has used today, and may use. Without an account that is the phone's. */
  function usageOf(call: Call) {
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

  /** A request that comes a second time, by the other way or after a break, isn't counted again. */
  function answer(call: Call) {
    const { text, clientId } = call.body as { text?: string; clientId?: string }
    const { used, left } = usageOf(call)
    if (!text || !clientId) return refuse(400, 'Nothing to translate')
    if (!counted[clientId]) {
      if (left().translateRemaining === 0)
        throw new Reply(429, { error: 'Daily limit reached' }, headersOf(left()))
      used.translations++
      counted[clientId] = true
    }
    return { result: translate(text), usage: left() }
  }

  return {
    'POST /api/translate': (call) => {
      const { result, usage } = answer(call)
      return new Reply(200, result, headersOf(usage))
    },
    'POST /api/translate/stream': (call) => {
      const { result, usage } = answer(call)
      const { translateRemaining: remaining, translateLimit: limit } = usage
      const events = [...partsOf(result), { event: 'done', data: { result, remaining, limit } }]
      return new Reply(200, new EventStream(events), headersOf(usage))
    },
    'POST /api/translate/cancel': () => ({ cancelled: true }),
    'POST /api/translate/report': () => ({}),
    'POST /api/devices/register': () => ({}),
    'GET /api/usage': (call) => {
      const { left, tier, resetsAt } = usageOf(call)
      return { ...left(), ocrRemaining: 10, ocrLimit: 10, tier, resetsAt }
    },
    /** For tests: as if so much were left of today. */
    'POST /stand-in/usage': (call) => {
      const { used, left } = usageOf(call)
      const { translateLimit, photoLimit } = left()
      const { translations = translateLimit, photos = photoLimit } = call.body as Partial<Used>
      Object.assign(used, { translations: translateLimit - translations, photos: photoLimit - photos })
    },
  }
}

const headersOf = (usage: { translateRemaining: number; translateLimit: number }) => ({
  'X-RateLimit-Remaining': String(usage.translateRemaining),
  'X-RateLimit-Limit': String(usage.translateLimit),
})

/** The answer in the order in which it's written. */
function partsOf(result: Answer) {
  const { direction, title, corrections, corrected, correctedMarks, translation, note } = result
  const fields = { direction, title, corrections, corrected, correctedMarks, translation, note }
  const parts = [
    ...Object.entries(fields).flatMap(([field, value]) =>
      Object.keys(value).length === 0 ? [] : { field, value },
    ),
    ...LISTS.flatMap((field) => result[field].map((value, index) => ({ field, index, value }))),
  ]
  return [{ event: 'start', data: {} }, ...parts.map((data) => ({ event: 'part', data }))]
}
