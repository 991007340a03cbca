import { devWarn } from '@/lib/dev-log'
import { deleteFile, fileExists } from '@/platform/files'
import { loadPicture, type LoadedPicture, type PictureEdit } from '@/platform/pictures'

/** A JPEG file with its size in pixels, upright. */
export interface Still {
  uri: string
  width: number
  height: number
}

/** Opens a picture for as long as `work` takes. A failure to release it is only noted. */
export async function withPicture<Result>(
  source: string | LoadedPicture,
  edit: PictureEdit,
  work: (picture: LoadedPicture) => Promise<Result>,
): Promise<Result> {
  const picture = await loadPicture(source, edit)
  try {
    return await work(picture)
  } finally {
    try {
      picture.release()
    } catch (error) {
      devWarn('pictures: releasing one failed', error)
    }
  }
}

/** Brings the long side down to `maxSide`; smaller pictures stay as they are. */
export function shrinkTo(
  { width, height }: Pick<Still, 'width' | 'height'>,
  maxSide: number,
): Pick<PictureEdit, 'resize'> {
  if (Math.max(width, height) <= maxSide) return {}
  return { resize: width >= height ? { width: maxSide } : { height: maxSide } }
}

export const pixelSize = (uri: string): Promise<Pick<Still, 'width' | 'height'>> =>
  withPicture(uri, {}, async ({ width, height }) => ({ width, height }))

export const saveStill = async (picture: LoadedPicture, quality: number): Promise<Still> => ({
  uri: await picture.save(quality),
  width: picture.width,
  height: picture.height,
})

export function deleteOwnFile(uri: string): void {
  try {
    if (uri && fileExists(uri)) deleteFile(uri)
  } catch (error) {
    devWarn(`pictures: deleting ${uri} failed`, error)
  }
}
