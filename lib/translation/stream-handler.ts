import { devWarn } from '@/lib/dev-log'
import type { SseEvent } from '@/lib/server/event-stream'
import { errorFromStream, type TranslateErrorCode } from './errors'
import { applyTranslationPart, readNewAnswer, type TranslationPart } from './read-result'
import { emptyTranslation, type TranslationResult } from './result'

export type TranslateStreamOutcome =
  | { kind: 'done'; raw: unknown; result: TranslationResult; remaining?: number; limit?: number }
  | { kind: 'error'; error: TranslateErrorCode }

/** Follows one answer as it streams in, from "start" over any number of "part" to "done" or "error". */
export function createTranslateStreamHandler(input: string, onPartial: (result: TranslationResult) => void) {
  let partial = emptyTranslation(input)
  let sawEvent = false
  let outcome: TranslateStreamOutcome | null = null

  function onEvent({ event, data }: SseEvent): void {
    if (outcome) return
    sawEvent = true
    if (event === 'part') {
      const part = parse(event, data)
      const next =
        typeof part.field === 'string' ? applyTranslationPart(partial, part as TranslationPart) : partial
      if (next === partial) return
      partial = next
      onPartial(partial)
    } else if (event === 'done') {
      outcome = readDone(parse(event, data), input)
    } else if (event === 'error') {
      devWarn(`translate stream: error event ${data}`)
      outcome = { kind: 'error', error: errorFromStream(parse(event, data).error) }
    }
  }

  return { onEvent, sawEvent: () => sawEvent, outcome: () => outcome }
}

function readDone(answer: Record<string, unknown>, input: string): TranslateStreamOutcome {
  const { result: raw, remaining, limit } = answer
  const result = readNewAnswer(raw, input)
  if (!result) {
    devWarn('translate stream: done without a usable result')
    return { kind: 'error', error: 'parse_error' }
  }
  const counts = typeof remaining === 'number' && typeof limit === 'number' && { remaining, limit }
  return { kind: 'done', raw, result, ...counts }
}

function parse(event: string, data: string): Record<string, unknown> {
  try {
    return Object(JSON.parse(data)) as Record<string, unknown>
  } catch (error) {
    devWarn(`translate stream: bad ${event} payload`, error)
    return {}
  }
}
