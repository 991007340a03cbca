import { devLog, devWarn } from '@/lib/dev-log'
import type { OcrLine } from '@/lib/picture-text/records'
import { toPhotoLines } from '@/lib/picture-text/region-lines'
import { listDirectory, cacheDirectory } from '@/platform/files'
import type { Region } from '@/platform/pictures'
import { deviceReader } from '@/platform/scan-ocr'
import { deleteOwnFile, saveStill, shrinkTo, withPicture, type Still } from './pictures'
import { SNAPSHOT_FOLDER } from './temp-pictures'

const PICKED_MAX_SIDE = 2400

/** A picture that the camera took, made smaller unless `maxSide` is null. */
export const takenPicture = (uri: string, maxSide: number | null): Promise<Still> =>
  withPicture(uri, {}, async (picture) => {
    const { width, height } = picture
    const smaller = maxSide === null ? {} : shrinkTo(picture, maxSide)
    if (!smaller.resize) return { uri, width, height }
    const still = await withPicture(picture, smaller, (small) => saveStill(small, 0.92))
    deleteOwnFile(uri)
    return still
  })

/** A photo that the user picked, as a file of our own. */
export const prepareStill = (uri: string): Promise<Still> =>
  withPicture(uri, { maxSide: PICKED_MAX_SIDE }, (picture) => saveStill(picture, 0.9))

/** Reads a part of a picture on the device. The points are those of the whole picture. */
export async function readRegion(
  uri: string,
  region: Region,
  maxSide: number,
  signal?: AbortSignal,
): Promise<OcrLine[]> {
  const crop = await withPicture(uri, { crop: region, ...shrinkTo(region, maxSide) }, (picture) =>
    saveStill(picture, 0.92),
  )
  try {
    const { w, h, ms, lines } = await deviceReader!.recognize!(crop.uri, signal)
    const { x, y, width, height } = region
    devLog(
      `camera search: read ${width}x${height} at ${x},${y} as ${w}x${h} in ${ms} ms, ${lines.length} lines`,
    )
    return toPhotoLines(lines, region, width / crop.width)
  } finally {
    deleteOwnFile(crop.uri)
  }
}

/** Deletes the snapshots of the camera's view but the one that is still shown. */
export function clearOldSnapshots(keepUri: string | null): void {
  try {
    const folder = `${cacheDirectory().replace(/\/$/, '')}/${SNAPSHOT_FOLDER}`
    for (const { uri } of listDirectory(folder)) if (uri !== keepUri) deleteOwnFile(uri)
  } catch (error) {
    devWarn('camera search: clearing old snapshots failed', error)
  }
}
