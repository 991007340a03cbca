import { setTimeout as wait } from 'node:timers/promises'
import type { ServerResponse } from 'node:http'
import { Reply } from './router'

/** What goes wrong with an answer. Without `times` it goes wrong once. */
export type Fault = {
  /** The start of the paths that it's for. */
  path: string
  /** The start of the host that was asked, where the server has several names. */
  host?: string
  times?: number
  delayMs?: number
  /** Answered in place of the route, which then isn't run. */
  status?: number
  /** As a page of some proxy on the way would be. */
  html?: boolean
  /** What becomes of the body: it never ends, breaks off, or is whole but half of the JSON. */
  body?: 'stalled' | 'cut' | 'malformed'
}

export function createFaults() {
  let faults: Fault[] = []
  return {
    add: (fault: Fault) => void faults.push({ ...fault }),
    clear: () => void (faults = []),
    /** The fault for the next answer, used up by one. */
    take(host: string, path: string): Fault | undefined {
      const fault = faults.find((each) => path.startsWith(each.path) && host.startsWith(each.host ?? ''))
      if (fault && (fault.times = (fault.times ?? 1) - 1) <= 0)
        faults = faults.filter((each) => each !== fault)
      return fault
    },
  }
}

/** The answer as it would be, or the fault's own. A late one is about what has long been done. */
export async function faultyReply(fault: Fault | undefined, answer: () => Promise<Reply>): Promise<Reply> {
  const reply = fault?.status || fault?.html ? insteadOf(fault) : await answer()
  if (fault?.delayMs) await wait(fault.delayMs)
  return reply
}

const insteadOf = ({ status = 200, html }: Fault): Reply =>
  html
    ? new Reply(status, '<!doctype html><p>Please log in', { 'Content-Type': 'text/html' })
    : new Reply(status, { error: `Told to answer ${status}` })

export function sendBody(response: ServerResponse, body: Buffer, trouble: Fault['body']): void {
  if (!trouble) return void response.end(body)
  const half = body.subarray(0, Math.ceil(body.length / 2))
  if (trouble === 'malformed') return void response.end(half)
  response.write(half, () => trouble === 'cut' && response.destroy())
}
