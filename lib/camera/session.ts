import { devLog, devWarn } from '@/lib/dev-log'
import type { OcrLine } from '@/lib/picture-text/records'
import { mergeLines, wholeLines } from '@/lib/picture-text/region-lines'
import { moveRange, type TextRange } from '@/lib/picture-text/selection'
import type { PictureTap } from '@/lib/picture-text/taps'
import { hasChinese } from '@/lib/picture-text/words'
import { createStore, useStore } from '@/lib/store'
import type { CameraHandle } from '@/platform/camera'
import type { Region } from '@/platform/pictures'
import { warmUpDeviceOcr } from './device-ocr'
import { deleteOwnFile, type Still } from './pictures'
import {
  clearRecent,
  keepPicture,
  listRecent,
  pruneRecent,
  removeRecent,
  reopenRecent,
  type RecentPicture,
} from './recent'
import { clearOldSnapshots, prepareStill, readRegion, takenPicture } from './stills'
import { fullQualityPictures } from './support'
import { discardPickerCopy } from './temp-pictures'

// The picture that the camera search shows, with what is read and chosen in it. It outlasts the panel: opened again,
// that shows the same.

/** `own` files are the app's, to be deleted when the picture goes. */
export type FrozenPicture = Still & { own: boolean }

/** A tap that waits for the words below it, in the picture's pixels. */
export type WaitingTap = Pick<PictureTap, 'at' | 'dpPerPx'>

export interface CameraSession {
  picture: FrozenPicture | null
  lines: OcrLine[]
  /** "more": the middle of the picture is read, the rest isn't yet. */
  read: 'idle' | 'reading' | 'more' | 'done' | 'failed'
  selection: TextRange | null
  waitingTap: WaitingTap | null
  /** What went wrong last. */
  message: string | null
  /** Those kept before, the one opened last first. */
  recents: RecentPicture[]
  /** Which of them is shown. */
  recentId: string | null
  isShelfOpen: boolean
  isTaking: boolean
  showsPinyin: boolean
}

const LIVE = {
  picture: null,
  lines: [],
  read: 'idle',
  selection: null,
  waitingTap: null,
  message: null,
  recentId: null,
  isShelfOpen: false,
} satisfies Partial<CameraSession>

const session = createStore<CameraSession>({ ...LIVE, recents: [], isTaking: false, showsPinyin: false })
const change = (next: Partial<CameraSession>) => session.set({ ...session.get(), ...next })

export const useCameraSession = (): CameraSession => useStore(session)
export const cameraSession = session.get

/** Counts openings, so that what one began doesn't reach the next. */
let opening = 0
let isOpen = false
let isSwept = false
let sentText: string | null = null
let reading: AbortController | undefined
/** The picture that is being copied to the recent ones. */
let keeping: string | null = null

export function openSession(boxText: string): void {
  opening++
  isOpen = true
  warmUpDeviceOcr()
  const { picture, lines, read, selection } = session.get()
  if (!isSwept) clearOldSnapshots(picture?.uri ?? null)
  isSwept = true
  change({
    recents: listRecent(),
    selection: boxText === sentText ? selection : null,
    isShelfOpen: false,
    message: null,
  })
  if (picture && read !== 'done') void readPicture(picture, lines)
}

/** The panel stands still now, so there is time for what isn't urgent. */
export function tidySession(): void {
  pruneRecent()
  change({ recents: listRecent() })
}

export function closeSession(): void {
  isOpen = false
  reading?.abort()
  change({ waitingTap: null, isShelfOpen: false, message: null, isTaking: false })
}

// ---- Files

/** Pictures that somebody still reads: their files go when that has ended. */
const inUse = new Map<string, { isDropped: boolean }>()

export async function whileInUse<Result>(uri: string, work: () => Promise<Result>): Promise<Result> {
  const use = { isDropped: false }
  inUse.set(uri, use)
  try {
    return await work()
  } finally {
    inUse.delete(uri)
    if (use.isDropped) deleteOwnFile(uri)
  }
}

function dropFile(picture: FrozenPicture | null): void {
  if (!picture?.own) return
  const use = inUse.get(picture.uri)
  if (use) use.isDropped = true
  else deleteOwnFile(picture.uri)
}

// ---- Taking and reading

const LONGEST_SIDE = 1400
const CROP_SIDE = 1280
const WHOLE_SIDE = 1600

/** The middle of a picture, where the text mostly is. */
export const middleOf = ({ width, height }: Pick<Still, 'width' | 'height'>): Region => ({
  x: Math.round(0.1 * width),
  y: Math.round(0.25 * height),
  width: Math.round(0.8 * width),
  height: Math.round(0.5 * height),
})

type Capture = {
  camera: CameraHandle | null
  /** Shows a picture in place of the view while the camera takes its time. */
  cover: (uri: string | null) => void
  /** Where the view was tapped meanwhile. */
  tapOn: (still: Still) => WaitingTap | null
}

export async function freeze({ camera, cover, tapOn }: Capture): Promise<void> {
  await take("Couldn't take the picture. Try again", 'taking the picture', async () => {
    const start = Date.now()
    const still = await capture(camera, cover)
    devLog(`camera search: took ${still.width}x${still.height} in ${Date.now() - start} ms`)
    return [still, tapOn(still)]
  })
}

async function capture(camera: CameraHandle | null, cover: Capture['cover']): Promise<Still> {
  const isFull = fullQualityPictures()
  if (!camera) throw new Error('no camera')
  const snapshot = await camera.snapshot().catch((error) => {
    devWarn('camera search: preview snapshot failed, taking a picture', error)
    return null
  })
  if (snapshot && !isFull) return snapshot
  if (snapshot) cover(snapshot.uri)
  try {
    const taken = await camera.takePicture()
    try {
      return await takenPicture(taken, isFull ? null : LONGEST_SIDE)
    } catch (error) {
      deleteOwnFile(taken)
      throw error
    }
  } finally {
    cover(null)
    if (snapshot) deleteOwnFile(snapshot.uri)
  }
}

/** Shows a photo that the user picked. */
export const showPhoto = (uri: string): Promise<void> =>
  take("Couldn't open this photo", 'opening the photo', async () => {
    try {
      return [await prepareStill(uri), null]
    } finally {
      discardPickerCopy(uri)
    }
  })

async function take(
  message: string,
  what: string,
  get: () => Promise<[Still, WaitingTap | null]>,
): Promise<void> {
  if (session.get().isTaking) return
  const mine = opening
  change({ isTaking: true })
  try {
    const [still, tap] = await get()
    // Closed meanwhile, nobody waits for it
    if (isOpen && mine === opening) showFrozen(still, tap)
    else deleteOwnFile(still.uri)
  } catch (error) {
    devWarn(`camera search: ${what} failed`, error)
    if (mine === opening) change({ message })
  }
  if (mine === opening) change({ isTaking: false })
}

function showFrozen(still: Still, waitingTap: WaitingTap | null): void {
  dropFile(session.get().picture)
  const picture = { ...still, own: true }
  change({ ...LIVE, picture })
  void readPicture(picture)
  change({ waitingTap })
}

async function readPicture(picture: FrozenPicture, known: OcrLine[] = []): Promise<void> {
  reading?.abort()
  const { signal } = (reading = new AbortController())
  const { uri, width, height } = picture
  const [isLarge, isKnown] = [Math.max(width, height) > LONGEST_SIDE, known.length > 0]
  change({
    message: null,
    ...(isKnown ? { read: 'more' } : { read: 'reading', lines: [], selection: null, waitingTap: null }),
  })
  try {
    let first = known
    if (isLarge && !isKnown) {
      const centre = middleOf(picture)
      first = wholeLines(await readRegion(uri, centre, CROP_SIDE, signal), centre, picture)
      if (signal.aborted) return
      change({ lines: first, read: 'more' })
    }
    const all = await readRegion(uri, { x: 0, y: 0, width, height }, WHOLE_SIDE, signal)
    if (signal.aborted) return
    const lines = first.length > 0 ? mergeLines(first, all, middleOf(picture), picture) : all
    const { selection } = session.get()
    change({ lines, selection: selection && moveRange(selection, first, lines), read: 'done' })
    await keep(picture, lines)
  } catch (error) {
    if (signal.aborted) return
    devWarn('camera search: reading failed', error)
    change({ read: 'failed' })
  }
}

/** A picture with Chinese text joins the recent ones. */
async function keep(picture: FrozenPicture, lines: OcrLine[]): Promise<void> {
  const { uri } = picture
  if (keeping === uri || !hasChinese({ lines })) return
  keeping = uri
  try {
    const { id } = await keepPicture(picture, lines)
    if (session.get().picture === picture) change({ recentId: id })
    change({ recents: listRecent() })
  } catch (error) {
    devWarn('camera search: keeping the picture failed', error)
  }
  if (keeping === uri) keeping = null
}

// ---- What the user does with the picture

export function backToCamera(): void {
  reading?.abort()
  dropFile(session.get().picture)
  change(LIVE)
}

export const select = (selection: TextRange | null): void => change({ selection })
export const waitForWords = (waitingTap: WaitingTap | null): void => change({ waitingTap })

/** Notes what was put into the search box, so that a changed box drops the selection. */
export function selectAndSend(selection: TextRange, text: string): void {
  sentText = text
  change({ selection, waitingTap: null })
}

export function boxChanged(text: string): void {
  if (session.get().selection && text !== sentText) change({ selection: null })
}

export const togglePinyin = (): void => change({ showsPinyin: !session.get().showsPinyin })
export const showMessage = (message: string | null): void => change({ message })

// ---- The shelf of recent pictures

export const openShelf = (isShelfOpen: boolean): void => change({ isShelfOpen, message: null })

/** Whether there was something to close. */
export function closeShelf(): boolean {
  const { isShelfOpen } = session.get()
  if (isShelfOpen) openShelf(false)
  return isShelfOpen
}

export function openRecent({ id, uri, width, height }: RecentPicture): void {
  const { isTaking, recentId, picture } = session.get()
  if (isTaking) return
  const lines = reopenRecent(id)
  change({ recents: listRecent() })
  if (!lines) return change({ message: "Couldn't open this picture" })
  if (recentId === id) return openShelf(false)
  reading?.abort()
  dropFile(picture)
  change({ ...LIVE, picture: { uri, width, height, own: false }, lines, read: 'done', recentId: id })
}

export function deleteRecent(id: string): void {
  removeRecent(id)
  if (session.get().recentId === id) backToCamera()
  const recents = listRecent()
  change({ recents, isShelfOpen: session.get().isShelfOpen && recents.length > 0 })
}

export function deleteAllRecent(): void {
  clearRecent()
  if (session.get().recentId) backToCamera()
  change({ recents: [], isShelfOpen: false })
}
