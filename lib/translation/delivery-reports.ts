import { devWarn } from '@/lib/dev-log'
import { apiUrl } from '@/lib/server/origins'
import { send } from '@/lib/server/request'

const TIMEOUT_MS = 15_000
const MOST_KEPT = 20

/** How a translation that met trouble on its way reached the phone after all, or didn't. */
export interface DeliveryReport {
  clientId: string
  outcome: 'stream' | 'stream-rejoined' | 'plain' | 'failed'
  ms: number
  /** What happened, each with the seconds since the start. */
  steps: string[]
}

const waiting: DeliveryReport[] = []
let isSending = false

/** Sends a report, and those that a bad connection has held up. */
export function reportTranslateDelivery(report?: DeliveryReport): void {
  if (report) waiting.push(report)
  if (waiting.length > MOST_KEPT) waiting.shift()
  if (!isSending && waiting.length > 0) void sendWaiting()
}

async function sendWaiting(): Promise<void> {
  isSending = true
  try {
    for (let report = waiting[0]; report; report = waiting[0]) {
      const headers = { 'Content-Type': 'application/json' }
      const request = { method: 'POST', headers, body: JSON.stringify(report) }
      const answer = await send(`${apiUrl()}/api/translate/report`, request, TIMEOUT_MS)
      if (answer.status === 429) return
      if (!answer.ok) devWarn(`Translate report ${answer.status}`)
      // a full queue may have let go of it meanwhile
      if (waiting[0] === report) waiting.shift()
    }
  } catch (error) {
    devWarn('Translate report not sent', error)
  } finally {
    isSending = false
  }
}
