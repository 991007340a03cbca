import { EventStream, refuse, Reply, type Call } from '../router'
import type { RouteModule } from '../stand-in'
import { translate, type Translated } from '../translator'
import { countUses, type Used } from '../uses'

const LISTS = ['sentences', 'answers', 'notes', 'words', 'alternatives'] as const

export const translateRoutes: RouteModule = (server) => {
  const { keep } = server
  const usageOf = countUses(server)
  const counted = keep<Record<string, true>>('counted-translations', {})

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
function partsOf(result: Translated) {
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
