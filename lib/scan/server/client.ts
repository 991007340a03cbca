import { isRecord } from '@/lib/is-record'
import type { OcrLine, OcrResult, ScanAiLine, ScanAiResult } from '@/lib/picture-text/records'
import { apiUrl, noteRequestFailed } from '@/lib/server/origins'
import { currentSession } from '@/lib/server/tokens'
import { setPhotoUsage, setTranslateUsage, setUsageFromHeaders } from '@/lib/translation/usage'
import { readBytes } from '@/platform/files'
import { aiLineFrom, aiResultFrom } from '../ai-result'
import type { PhotoBox, MenuAnswer } from '../menu'
import type { FormPart } from './form'
import { hedged } from './hedge'
import { failed, refusal, type ScanReply } from './reply'
import { post, streamEvents } from './request'

export type { ScanErrorCode, ScanReply } from './reply'

// What the server does for scans. Nothing here throws.

/** Reads a photo's text. */
export async function scanOcr(uri: string, signal: AbortSignal): Promise<ScanReply<OcrResult>> {
  const image = await photoPart(uri)
  if (!image) return failed('failed')
  const answer = await post('/api/scan/ocr', [image], 45_000, signal)
  if ('error' in answer) return answer
  const { ok, status, json } = answer
  if (status === 503 || status === 429) return failed('busy')
  if (status === 400) return failed('unreadable')
  if (!ok) return failed('failed')
  // A page of some network on the way, not the server
  if (json === null) return failed('network')
  const { w, h, lines } = Object(json) as Record<string, unknown>
  if (!Array.isArray(lines)) return failed('failed')
  const size = (value: unknown) => (Number.isFinite(value) ? (value as number) : 0)
  return { ok: true, data: { w: size(w), h: size(h), lines: lines.filter(isOcrLine) } }
}

const isQuad = (quad: unknown): boolean =>
  Array.isArray(quad) &&
  quad.length === 4 &&
  quad.every((point) => Array.isArray(point) && point.length === 2 && point.every(Number.isFinite))

const isOcrLine = (line: unknown): line is OcrLine =>
  isRecord(line) &&
  typeof line.text === 'string' &&
  line.text !== '' &&
  isQuad(line.box) &&
  Array.isArray(line.chars) &&
  line.chars.length === [...line.text].length &&
  line.chars.every(isQuad)

async function photoPart(uri: string): Promise<FormPart | null> {
  try {
    return ['image', await readBytes(uri)]
  } catch {
    return null
  }
}

/** Hands over the photo of a run. "inline": the server keeps none, so every call has to bring it. */
export async function scanPhoto({
  uri,
  runId,
  signal,
}: {
  uri: string
  runId: string
  signal: AbortSignal
}): Promise<ScanReply<'kept' | 'inline'>> {
  const image = await photoPart(uri)
  if (!image) return failed('failed')
  const origin = apiUrl()
  const answer = await post('/api/scan/photo', [['runId', runId], image], 60_000, signal)
  if ('error' in answer) return answer
  const { ok, status, json } = answer
  if (ok) return { ok: true, data: 'kept' }
  if (status === 404) return { ok: true, data: 'inline' }
  if (status === 429) return failed('busy')
  if (Object(json).error === 'upload_incomplete') {
    noteRequestFailed(origin)
    return failed('network')
  }
  return failed(status === 400 || status === 413 ? 'unreadable' : 'failed')
}

/** What a run sends to have its lines worked on. */
export interface RunRequest {
  /** The photo, unless the server has it. */
  uri: string | null
  lines: string[]
  boxes: PhotoBox[]
  runId: string
  signal: AbortSignal
}

interface Form {
  fields: FormPart[]
  image: FormPart[]
}

async function formOf({ uri, lines, boxes, runId }: RunRequest): Promise<Form | null> {
  const image = uri === null ? null : await photoPart(uri)
  if (uri !== null && !image) return null
  const fields: FormPart[] = [
    ['lines', JSON.stringify(lines)],
    ['boxes', JSON.stringify(boxes)],
    ['runId', runId],
  ]
  return { fields, image: image ? [image] : [] }
}

/** Asks in one piece, and counts what was used. */
async function askPlainly<Data>(
  path: string,
  { fields, image }: Form,
  timeoutMs: number,
  signal: AbortSignal,
  read: (json: unknown) => Data | null,
): Promise<ScanReply<Data>> {
  const answer = await post(path, [...image, ...fields], timeoutMs, signal)
  if ('error' in answer) return answer
  const { ok, status, headers, json, isForUser } = answer
  if (isForUser && !signal.aborted) setUsageFromHeaders(headers)
  if (!ok) return failed(refusal(status, Object(json).error))
  const data = read(json)
  return data ? { ok: true, data } : failed('failed')
}

/** The end of a stream tells what is left of the day's allowance. */
function countUse(done: Record<string, unknown>): void {
  const { photosRemaining, photosLimit, remaining, limit } = done as Record<string, number>
  if (Number.isFinite(photosRemaining) && Number.isFinite(photosLimit))
    setPhotoUsage(photosRemaining!, photosLimit!)
  else if (Number.isFinite(remaining) && Number.isFinite(limit)) setTranslateUsage(remaining!, limit!)
}

export interface AiSlice {
  from: number
  /** The last line of it. */
  to: number
  title: string
  lines: (ScanAiLine | null)[]
}

/** An answer without a single line that makes sense is none. */
function answerFrom(json: unknown): ScanAiResult | null {
  const result = aiResultFrom(json)
  return result?.lines.some((line) => line !== null) ? result : null
}

/** Corrects and translates the lines of a photo. `onLines` gets them as they come. */
export async function scanEnrichStream(
  request: RunRequest,
  onLines: (slice: AiSlice) => void,
): Promise<ScanReply<ScanAiResult>> {
  const form = await formOf(request)
  if (!form) return failed('failed')
  const session = currentSession()
  return hedged(
    'enrich',
    request.signal,
    async ({ signal, onHeard, isLive }) => {
      let result: ScanAiResult | null = null
      let problem: unknown
      const reply = await streamEvents('/api/scan/enrich/stream', [...form.fields, ...form.image], {
        idleMs: 25_000,
        signal,
        onHeard,
        onEvent(event, json) {
          if (!isLive()) return
          const data = Object(json) as Record<string, unknown>
          if (event === 'lines') {
            const { from, to, title, lines } = data
            if (!Number.isInteger(from) || !Number.isInteger(to) || !Array.isArray(lines)) return
            const text = typeof title === 'string' ? title : ''
            onLines({ from: from as number, to: to as number, title: text, lines: lines.map(aiLineFrom) })
          } else if (event === 'done') {
            result = answerFrom(data)
            if (session === currentSession()) countUse(data)
          } else if (event === 'error') {
            problem = data.error
          }
        },
      })
      if (!reply.ok) return reply
      return result ? { ok: true, data: result } : failed(problem === 'ai_overloaded' ? problem : 'failed')
    },
    (signal) => askPlainly('/api/scan/enrich', form, 90_000, signal, answerFrom),
  )
}

export interface MenuListener {
  onKind(kind: string, version: string): void
  onBoards(boards: unknown): void
  onDish(dish: unknown): void
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : '')

/** Reads the dishes of a menu, if the photo shows one. */
export async function scanMenu(request: RunRequest, listener: MenuListener): Promise<ScanReply<MenuAnswer>> {
  const form = await formOf(request)
  if (!form) return failed('failed')
  const session = currentSession()
  return hedged(
    'menu',
    request.signal,
    async ({ signal, onHeard, isLive }) => {
      const dishes: unknown[] = []
      const menu: MenuAnswer = { version: '', kind: '', boards: [], dishes }
      let end: { error?: unknown } | undefined
      const reply = await streamEvents('/api/scan/menu/stream', [...form.fields, ...form.image], {
        idleMs: 20_000,
        signal,
        onHeard,
        onEvent(event, json) {
          if (!isLive()) return
          const data = Object(json) as Record<string, unknown>
          if (event === 'kind') {
            menu.kind = textOf(data.kind)
            menu.version = textOf(data.version)
            listener.onKind(menu.kind, menu.version)
          } else if (event === 'boards') {
            menu.boards = data.boards
            listener.onBoards(data.boards)
          } else if (event === 'dish') {
            dishes.push(data)
            listener.onDish(data)
          } else if (event === 'done') {
            end = {}
            if (session === currentSession()) countUse(data)
          } else if (event === 'error') {
            end = { error: textOf(data.error) }
          }
        },
      })
      if (!reply.ok) return reply
      if (end && !('error' in end) && menu.kind) return { ok: true, data: menu }
      return failed(end?.error === 'ai_overloaded' ? 'ai_overloaded' : 'failed')
    },
    (signal) =>
      askPlainly('/api/scan/menu', form, 60_000, signal, (json) => {
        const { version, kind, boards, dishes } = Object(json) as Record<string, unknown>
        return typeof kind === 'string' ? { version: textOf(version), kind, boards, dishes } : null
      }),
  )
}
