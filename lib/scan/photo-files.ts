import { copyFile, documentsDirectory, fileExists, makeDirectory, moveFile } from '@/platform/files'
import { deleteOwnFile, saveStill, withPicture, type Still } from '@/lib/camera/pictures'
import { devWarn } from '@/lib/dev-log'

// The photos of scans. A restored phone mustn't find them without the rows that list them, see
// `scripts/database-stays-here`.

const PHOTO_SIDE = 2048
const THUMB_SIDE = 360
/** Enough for the AI, and quicker to send. */
const SENT_SIDE = 1280

export interface PreparedPhoto {
  imageName: string
  thumbName: string
  width: number
  height: number
}

export const scansDir = (): string => `${documentsDirectory().replace(/\/$/, '')}/scans`
export const scanFileUri = (name: string): string => `${scansDir()}/${name}`

const namesOf = (id: string) => ({ imageName: `${id}.jpg`, thumbName: `${id}_thumb.jpg` })

const encode = (uri: string, maxSide: number, quality: number): Promise<Still> =>
  withPicture(uri, { maxSide }, (picture) => saveStill(picture, quality))

async function moveInto(uri: string, name: string): Promise<void> {
  makeDirectory(scansDir())
  deleteOwnFile(scanFileUri(name))
  await moveFile(uri, scanFileUri(name))
}

export function deletePhoto({ imageName, thumbName }: Pick<PreparedPhoto, 'imageName' | 'thumbName'>): void {
  deleteOwnFile(scanFileUri(imageName))
  deleteOwnFile(scanFileUri(thumbName))
}

/** Stores a photo and its thumbnail, neither larger than needed. */
export async function preparePhoto(id: string, uri: string): Promise<PreparedPhoto> {
  const names = namesOf(id)
  try {
    const photo = await encode(uri, PHOTO_SIDE, 0.85)
    await moveInto(photo.uri, names.imageName)
    await drawThumb(names)
    return { ...names, width: photo.width, height: photo.height }
  } catch (error) {
    deletePhoto(names)
    throw error
  }
}

async function drawThumb({ imageName, thumbName }: ReturnType<typeof namesOf>): Promise<void> {
  await moveInto((await encode(scanFileUri(imageName), THUMB_SIDE, 0.7)).uri, thumbName)
}

/** Stores a picture as it is when it is small enough, with the thumbnail that there may be already. */
export async function adoptPhoto(id: string, still: Still, thumbUri?: string): Promise<PreparedPhoto> {
  const { uri, width, height } = still
  if (Math.max(width, height) > PHOTO_SIDE) return preparePhoto(id, uri)
  const names = namesOf(id)
  makeDirectory(scansDir())
  try {
    await copyFile(uri, scanFileUri(names.imageName))
    if (!(thumbUri && (await copyThumb(thumbUri, names.thumbName)))) await drawThumb(names)
    return { ...names, width, height }
  } catch (error) {
    deletePhoto(names)
    throw error
  }
}

async function copyThumb(uri: string, name: string): Promise<boolean> {
  try {
    if (!fileExists(uri)) return false
    await copyFile(uri, scanFileUri(name))
    return true
  } catch (error) {
    devWarn("scan: copying the camera's thumbnail failed, drawing one", error)
    return false
  }
}

/** A temporary copy to send. */
export const enrichCopy = async (uri: string): Promise<string> => (await encode(uri, SENT_SIDE, 0.8)).uri
