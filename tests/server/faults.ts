import { setTimeout as wait } from 'node:timers/promises'
import type { ServerResponse } from 'node:http'
import { EventStream, Reply } from './router'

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
  /** The reason that it gives with its status. */
  error?: string
  /** As a page of some proxy on the way would be. */
  html?: boolean
  /** Some other JSON. */
  json?: unknown
  /** What becomes of the body: it never ends, breaks off, or is whole but half of the JSON. */
  body?: 'stalled' | 'cut' | 'malformed'
  /** Between two events of a stream. */
  pauseMs?: number
}

type HeldFault = Fault & { released?: Promise<void> }

export function createFaults() {
  let faults: HeldFault[] = []
  const add = (fault: HeldFault) => void faults.push({ ...fault })
  return {
    add: (fault: Fault) => add(fault),
    /** Keeps the answers back until the function that it returns is called. */
    hold(fault: Fault): () => void {
      let release!: () => void
      add({ ...fault, released: new Promise((resolve) => (release = resolve)) })
      return release
    },
    clear: () => void (faults = []),
    /** The fault for the next answer, used up by one. */
    take(host: string, path: string): HeldFault | undefined {
      const fault = faults.find((each) => path.startsWith(each.path) && host.startsWith(each.host ?? ''))
      if (fault && (fault.times = (fault.times ?? 1) - 1) <= 0)
        faults = faults.filter((each) => each !== fault)
      return fault
    },
  }
}

/** The answer as it would be, or the fault's own. A late one is about what has long been done. */
export async function faultyReply(
  fault: HeldFault | undefined,
  answer: () => Promise<Reply>,
): Promise<Reply> {
  const isAnswered = fault?.status || fault?.html || fault?.json !== undefined
  const reply = isAnswered ? insteadOf(fault) : await answer()
  if (fault?.delayMs) await wait(fault.delayMs)
  await fault?.released
  return reply
}

function insteadOf({
  status = 200,
  error = `Told to answer ${status}`,
  html,
  json = { error },
}: Fault): Reply {
  if (html) return new Reply(status, '<!doctype html><p>Please log in', { 'Content-Type': 'text/html' })
  return new Reply(status, json)
}

const EVENT_PAUSE_MS = 30

export async function sendBody(response: ServerResponse, { body }: Reply, fault?: Fault): Promise<void> {
  const { body: trouble, pauseMs = EVENT_PAUSE_MS } = fault ?? {}
  if (!trouble && !(body instanceof EventStream)) return void response.end(toBuffer(body))
  const pieces = body instanceof EventStream ? body.events.map(toText) : halves(toBuffer(body))
  for (const piece of trouble ? pieces.slice(0, Math.ceil(pieces.length / 2)) : pieces) {
    await new Promise((resolve) => response.write(piece, resolve))
    if (body instanceof EventStream) await wait(pauseMs)
  }
  if (trouble === 'cut') response.destroy()
  else if (trouble !== 'stalled') response.end()
}

const toBuffer = (body: unknown): Buffer =>
  Buffer.isBuffer(body) ? body : Buffer.from(typeof body === 'string' ? body : JSON.stringify(body))

const toText = ({ event, data }: EventStream['events'][number]) =>
  `event: ${event}\ndata: ${JSON.stringify(data)}\n\n`

function halves(body: Buffer): Buffer[] {
  const middle = Math.ceil(body.length / 2)
  return [body.subarray(0, middle), body.subarray(middle)]
}
