import type { Still } from '@/lib/camera/pictures'
import { getSetting } from '@/lib/database/connection'
import { SETTINGS } from '@/lib/database/setting-list'
import { useSetting } from '@/lib/database/settings'
import { devLog, devWarn } from '@/lib/dev-log'
import { on } from '@/lib/events'
import type { OcrResult } from '@/lib/picture-text/records'
import { hasChinese } from '@/lib/picture-text/words'
import { subscribeNetworkStatus } from '@/lib/server/network'
import { untilUserLeaves } from '@/lib/server/user'
import { newUuid } from '@/lib/uuid'
import { photoLeftBehind } from '@/platform/photo-picker'
import { readEnded, readStarted } from './activity'
import { giveUpAi, isAiRunning, runAi } from './ai-run'
import { giveUpMenu, isMenuRunning, resumeMenu } from './menu-run'
import { adoptPhoto, deletePhoto, preparePhoto, type PreparedPhoto } from './photo-files'
import { fitToPhoto, readPhoto } from './reading'
import { aiGoesOn, readingGoesOn } from './states'
import { getScan, insertScan, scanExists, scansCleared, staleMenuIds, updateScan } from './store'
import { listScans } from './summaries'

// A photo is read, then improved with AI. Both go on without a screen, and after a restart.

/** Whether the AI begins by itself once a photo is read. */
export function autoAiEnabled(): boolean {
  try {
    return SETTINGS.scan_auto_ai.parse(getSetting('scan_auto_ai'))
  } catch (error) {
    devWarn('scan auto-AI setting read failed', error)
    return false
  }
}

export const useAutoAi = () => useSetting('scan_auto_ai')

/** Makes a scan of a photo and begins to read it. Rejects when the photo can't be stored. */
export async function startScan(uri: string): Promise<string> {
  const id = newUuid()
  const [era, signal] = [scansCleared(), untilUserLeaves()]
  insertWith(id, await preparePhoto(id, uri), null, era)
  void runOcr(id, signal)
  return id
}

/** The same for a picture that the camera has read already. */
export async function startScanFromRead(still: Still, ocr: OcrResult, thumbUri?: string): Promise<string> {
  const id = newUuid()
  const [era, signal] = [scansCleared(), untilUserLeaves()]
  const photo = await adoptPhoto(id, still, thumbUri)
  const fitted: OcrResult = { ...fitToPhoto(id, ocr, photo), source: 'device' }
  insertWith(id, photo, fitted, era)
  devLog(`scan ${id}: ${ocr.lines.length} lines from camera search, not read again`)
  improve(id, fitted, signal)
  return id
}

/** Without its row nobody would ever find the photo again. */
function insertWith(id: string, photo: PreparedPhoto, ocr: OcrResult | null, era: number): void {
  try {
    if (era !== scansCleared()) throw new Error('all scans were deleted meanwhile')
    insertScan(id, photo, ocr)
  } catch (error) {
    deletePhoto(photo)
    throw error
  }
}

/** Not by itself once `signal` is aborted: whoever is there now hasn't chosen the photo. */
function improve(id: string, ocr: OcrResult, signal: AbortSignal): void {
  if (!signal.aborted && autoAiEnabled() && hasChinese(ocr)) void runAi(id)
}

const reading = new Set<string>()

/** Reads the text of a scan's photo. Never rejects. */
export async function runOcr(id: string, signal = untilUserLeaves()): Promise<void> {
  const scan = reading.has(id) ? null : getScan(id)
  if (!scan) return
  reading.add(id)
  readStarted(id)
  try {
    updateScan(id, { ocrState: 'run' })
    const reply = await readPhoto(scan, signal)
    if (!scanExists(id)) return
    if (reply.ok) {
      updateScan(id, { ocrState: 'done', ocr: reply.data })
      improve(id, reply.data, signal)
    } else {
      updateScan(id, { ocrState: reply.error === 'network' && !signal.aborted ? 'pending' : 'failed' })
    }
  } catch (error) {
    devWarn(`scan ${id}: OCR step failed`, error)
    if (scanExists(id)) updateScan(id, { ocrState: 'failed' })
  } finally {
    readEnded(id)
    reading.delete(id)
  }
}

/** What waits for the server, or is with it, isn't asked for in the next user's name. */
on('user-leaving', () => {
  for (const { id, ocrState, aiState } of listScans()) {
    if (readingGoesOn(ocrState)) updateScan(id, { ocrState: 'failed' })
    if (aiGoesOn(aiState)) giveUpAi(id)
  }
  staleMenuIds().forEach(giveUpMenu)
})

let isResuming = false

/** Goes on with whatever is unfinished, now and whenever the connection comes back. */
export function keepScansGoing(): void {
  if (isResuming) return
  isResuming = true
  subscribeNetworkStatus((status) => status === 'online' && resumePendingScans())
  resumePendingScans()
  photoLeftBehind()
    .then((uri) => uri && startScan(uri))
    .catch((error) => devWarn('scan: the photo from before the restart is lost', error))
}

function resumePendingScans(): void {
  for (const { id, ocrState, aiState } of listScans()) {
    if (readingGoesOn(ocrState)) void runOcr(id)
    else if (ocrState === 'done' && aiGoesOn(aiState)) void runAi(id)
  }
  try {
    for (const id of staleMenuIds()) if (!isMenuRunning(id) && !isAiRunning(id)) void resumeMenu(id)
  } catch (error) {
    devWarn('scan: listing cut-off menu calls failed', error)
  }
}
