import { deleteOwnFile } from '@/lib/camera/pictures'
import { devWarn } from '@/lib/dev-log'
import type { ScanAiResult } from '@/lib/picture-text/records'
import { getCachedNetworkStatus } from '@/lib/server/network'
import { untilUserLeaves } from '@/lib/server/user'
import { newUuid } from '@/lib/uuid'
import { runEnded, runSent, runStarted } from './activity'
import { applyLineSplits } from './ai-result'
import { runMenu } from './menu-run'
import { enrichCopy } from './photo-files'
import { createProgress } from './progress'
import { retryDone, retryLater } from './retries'
import { uploadPhoto, withPhoto } from './run-photo'
import { enrichBoxes, enrichLines, MAX_LINES } from './sent-lines'
import { scanEnrichStream, type AiSlice, type ScanErrorCode } from './server/client'
import { getScan, scanExists, updateScan, type Scan } from './store'

const running = new Set<string>()

export const isAiRunning = (id: string): boolean => running.has(id)

/** Has the AI correct and translate what was read. Never rejects. */
export async function runAi(id: string): Promise<void> {
  const scan = running.has(id) ? null : getScan(id)
  if (!scan?.ocr) return
  running.add(id)
  const signal = untilUserLeaves()
  // A whole result stays until there is another whole one
  const isAgain = isWhole(scan)
  const [lines, boxes] = [enrichLines(scan.ocr), enrichBoxes(scan.ocr)]
  let gathered = isAgain ? null : scan.ai
  const progress = createProgress(() => {
    if (gathered && scanExists(id)) updateScan(id, { ai: gathered })
  })
  const fail = (error: ScanErrorCode) => failRun(id, signal.aborted ? 'failed' : error, isAgain, gathered)
  let copy: string | undefined
  let menu: Promise<void> | undefined
  try {
    const runId = newUuid()
    runStarted(id)
    updateScan(id, { aiState: 'run', aiError: null, runId })
    copy = await enrichCopy(scan.imagePath)
    const photo = await uploadPhoto({ uri: copy, runId, signal }, id)
    if (!scanExists(id)) return
    if (!photo.ok) return fail(photo.error)

    runSent(id)
    menu = runMenu(scan, photo.data)
    const reply = await withPhoto(photo.data, id, (uri) =>
      scanEnrichStream({ uri, lines, boxes, runId, signal }, (slice) => {
        if (isAgain) return
        gathered = withSlice(gathered, slice, lines.length)
        progress.note()
      }),
    )
    progress.stop()
    if (!scanExists(id)) return
    if (reply.ok) finishRun(id, reply.data)
    else fail(reply.error)
  } catch (error) {
    devWarn(`scan ${id}: AI step failed`, error)
    fail('failed')
  } finally {
    progress.stop()
    void discardAfter(menu, copy)
    runEnded(id)
    running.delete(id)
  }
}

async function discardAfter(menu: Promise<void> | undefined, copy: string | undefined): Promise<void> {
  await menu
  if (copy) deleteOwnFile(copy)
}

/** A result that is arriving, with the lines that have just come. */
function withSlice(partial: ScanAiResult | null, slice: AiSlice, count: number): ScanAiResult {
  const lines = partial ? [...partial.lines] : Array<null>(count).fill(null)
  slice.lines.forEach((line, i) => {
    const index = slice.from + i
    if (index >= 0 && index <= slice.to && index < lines.length) lines[index] = line
  })
  return { title: partial?.title || slice.title, version: '', lines, partial: true }
}

function finishRun(id: string, result: ScanAiResult): void {
  retryDone(id)
  // Read again: where the ink is may have been stored meanwhile
  const ocr = getScan(id)?.ocr
  if (!ocr) return
  const tooMany = ocr.lines.length - MAX_LINES
  const split = applyLineSplits(ocr, tooMany > 0 ? { ...result, overLimit: tooMany } : result)
  updateScan(id, {
    aiState: 'done',
    aiError: null,
    ai: split.ai,
    ...(split.ocr !== ocr && { ocr: split.ocr }),
  })
}

const isWhole = ({ ai }: Pick<Scan, 'ai'>): boolean => ai !== null && !ai.partial

/** Ends what is to be done for a scan, now or later. */
export function giveUpAi(id: string): void {
  const scan = getScan(id)
  if (scan) failRun(id, 'failed', isWhole(scan), null)
}

function failRun(id: string, error: ScanErrorCode, isAgain: boolean, gathered: ScanAiResult | null): void {
  if (!scanExists(id)) return retryDone(id)
  const ai = gathered ? { ai: gathered } : {}
  if (error === 'network' && !isAgain) {
    const isSlow = getCachedNetworkStatus() !== 'offline'
    retryLater(id, () => {
      if (getScan(id)?.aiState === 'wait') void runAi(id)
      else retryDone(id)
    })
    updateScan(id, { aiState: 'wait', aiError: isSlow ? 'slow' : null, ...ai })
    return
  }
  retryDone(id)
  updateScan(id, { aiState: isAgain ? 'done' : 'failed', aiError: error, ...ai })
}
