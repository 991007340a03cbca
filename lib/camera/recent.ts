import { attempt } from '@/lib/attempt'
import { getDb } from '@/lib/database/connection'
import type { Row } from '@/lib/database/schema'
import { devLog, devWarn } from '@/lib/dev-log'
import { chineseIn } from '@/lib/picture-text/chinese'
import type { OcrLine } from '@/lib/picture-text/records'
import { newUuid } from '@/lib/uuid'
import {
  copyFile,
  deleteFile,
  documentsDirectory,
  fileExists,
  listDirectory,
  makeDirectory,
  moveFile,
} from '@/platform/files'
import { withPicture, type Still } from './pictures'
import type { StorageInfo } from './temp-pictures'

// The pictures that the camera read last, kept with their text so that they open without being read again.

const KEPT_PICTURES = 30
const KEPT_MS = 30 * 24 * 60 * 60 * 1000
const RETAKE_MS = 5 * 60 * 1000
const RETAKE_SHARE = 0.7
const THUMB_SIDE = 400

export interface RecentPicture {
  id: string
  uri: string
  thumbUri: string
  width: number
  height: number
  openedAt: number
}

type PictureRow = Row<'camera_pictures'>

const folder = () => `${documentsDirectory().replace(/\/$/, '')}/camera-recent`
const fileUri = (name: string) => `${folder()}/${name}`

/** Files that have no row yet but are no strays. */
const beingWritten = new Set<string>()

/** What goes wrong with them never disturbs the camera. */
const orElse = <Result>(what: string, fallback: Result, work: () => Result): Result =>
  attempt(`camera recent: ${what} failed`, work, fallback)

/** The one opened last comes first. */
export const listRecent = (): RecentPicture[] =>
  orElse('listing', [], () =>
    getDb()
      .all<Omit<PictureRow, 'lines'>>(
        `SELECT id, image_name, thumb_name, width, height, created_at, opened_at
         FROM camera_pictures ORDER BY opened_at DESC`,
      )
      .map((row) => ({
        id: row.id,
        uri: fileUri(row.image_name),
        thumbUri: fileUri(row.thumb_name),
        width: row.width,
        height: row.height,
        openedAt: row.opened_at,
      })),
  )

/** The text of a kept picture; null when it is gone. */
export const reopenRecent = (id: string): OcrLine[] | null =>
  orElse(`reopening ${id}`, null, () => {
    const row = getDb().first<PictureRow>('SELECT * FROM camera_pictures WHERE id = ?', [id])
    if (!row) return null
    if (!fileExists(fileUri(row.image_name))) {
      devWarn(`camera recent ${id}: its picture is missing, removing it`)
      removeRecent(id)
      return null
    }
    const lines = JSON.parse(row.lines) as OcrLine[]
    getDb().run('UPDATE camera_pictures SET opened_at = ? WHERE id = ?', [Date.now(), id])
    return lines
  })

/** Keeps a picture with what was read in it, in place of the last one if that showed the same. */
export async function keepPicture(still: Still, lines: OcrLine[]): Promise<RecentPicture> {
  const retaken = retakeOf(lines)
  const id = newUuid()
  const [image, thumb] = [`${id}.jpg`, `${id}_thumb.jpg`]
  beingWritten.add(image).add(thumb)
  try {
    makeDirectory(folder())
    // Before anything is waited for: the next press of the shutter deletes the original
    const copied = copyFile(still.uri, fileUri(image))
    const openedAt = await writeRow(still, lines, { id, image, thumb, copied })
    if (retaken) {
      removeRecent(retaken)
      devLog(`camera recent: a retake, replaced ${retaken}`)
    }
    const { width, height } = still
    return { id, uri: fileUri(image), thumbUri: fileUri(thumb), width, height, openedAt }
  } finally {
    beingWritten.delete(image)
    beingWritten.delete(thumb)
  }
}

async function writeRow(
  { width, height }: Still,
  lines: OcrLine[],
  { id, image, thumb, copied }: { id: string; image: string; thumb: string; copied: Promise<void> },
): Promise<number> {
  try {
    await copied
    const opened = Date.now()
    const isLarge = Math.min(width, height) > THUMB_SIDE
    const resize = width <= height ? { width: THUMB_SIDE } : { height: THUMB_SIDE }
    const drawn = await withPicture(fileUri(image), isLarge ? { resize } : {}, (small) => small.save(0.75))
    await moveFile(drawn, fileUri(thumb))
    getDb().run(
      `INSERT INTO camera_pictures (id, image_name, thumb_name, width, height, lines, created_at, opened_at)
       VALUES (?, ?, ?, ?, ?, ?, ?, ?)`,
      [id, image, thumb, width, height, JSON.stringify(lines), opened, opened],
    )
    devLog(`camera recent: kept ${width}x${height}, ${lines.length} lines`)
    return opened
  } catch (error) {
    deleteNamed(image)
    deleteNamed(thumb)
    throw error
  }
}

function deleteNamed(name: string): void {
  orElse(`deleting ${name}`, undefined, () => {
    if (fileExists(fileUri(name))) deleteFile(fileUri(name))
  })
}

/** The picture that was opened last, when the new one shows the same text shortly after it. */
const retakeOf = (lines: OcrLine[]): string | null =>
  orElse('checking for a retake', null, () => {
    const last = getDb().first<PictureRow>('SELECT * FROM camera_pictures ORDER BY opened_at DESC LIMIT 1')
    if (!last) return null
    const texts = (JSON.parse(last.lines) as OcrLine[]).map(({ text }) => text)
    const isSame = isRetake(
      lines.map(({ text }) => text),
      { lines: texts, keptAt: last.created_at },
      Date.now(),
    )
    return isSame ? last.id : null
  })

export function isRetake(
  texts: string[],
  last: { lines: string[]; keptAt: number } | null,
  now: number,
): boolean {
  if (!last) return false
  const age = now - last.keptAt
  return age >= 0 && age <= RETAKE_MS && sameChinese(texts, last.lines)
}

/** Whether two texts share most of their Chinese characters. */
export function sameChinese(a: string[], b: string[]): boolean {
  const [first, second] = [a.flatMap(chineseIn), b.flatMap(chineseIn)]
  const left = new Map<string, number>()
  for (const char of second) left.set(char, (left.get(char) ?? 0) + 1)
  let shared = 0
  for (const char of first) {
    const count = left.get(char) ?? 0
    if (count > 0) shared++
    left.set(char, count - 1)
  }
  return shared > 0 && shared / Math.max(first.length, second.length) >= RETAKE_SHARE
}

export function removeRecent(id: string): void {
  orElse(`deleting ${id}`, undefined, () => {
    const row = getDb().first<PictureRow>('SELECT * FROM camera_pictures WHERE id = ?', [id])
    if (!row) return
    deleteNamed(row.image_name)
    deleteNamed(row.thumb_name)
    getDb().run('DELETE FROM camera_pictures WHERE id = ?', [id])
  })
}

export function clearRecent(): void {
  orElse('clearing', undefined, () => {
    for (const { id } of getDb().all<PictureRow>('SELECT id FROM camera_pictures')) removeRecent(id)
  })
}

/** The ids of those that weren't opened for long, and of all but the ones opened last. */
export const recentToDrop = (items: { id: string; openedAt: number }[], now: number): string[] =>
  [...items]
    .sort((a, b) => b.openedAt - a.openedAt)
    .filter(({ openedAt }, i) => i >= KEPT_PICTURES || openedAt < now - KEPT_MS)
    .map(({ id }) => id)

/** Drops old pictures, and files that belong to none. */
export function pruneRecent(now = Date.now()): void {
  orElse('pruning', undefined, () => {
    const dropped = recentToDrop(listRecent(), now)
    dropped.forEach(removeRecent)
    if (dropped.length > 0)
      devLog(`camera recent: ${dropped.length} old ${dropped.length === 1 ? 'picture' : 'pictures'} removed`)
    const rows = getDb().all<PictureRow>('SELECT image_name, thumb_name FROM camera_pictures')
    const known = new Set(rows.flatMap((row) => [row.image_name, row.thumb_name]))
    for (const { name, isDirectory } of listDirectory(folder()))
      if (!isDirectory && !known.has(name) && !beingWritten.has(name)) deleteNamed(name)
  })
}

export function recentStorageInfo(): StorageInfo {
  const count = orElse(
    'counting',
    0,
    () => getDb().first<{ n: number }>('SELECT COUNT(*) AS n FROM camera_pictures')!.n,
  )
  const bytes = orElse('size read', 0, () => listDirectory(folder()).reduce((sum, { size }) => sum + size, 0))
  return { count, bytes }
}
