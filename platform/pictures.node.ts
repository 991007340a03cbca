import { mkdirSync } from 'node:fs'
import { randomUUID } from 'node:crypto'
import { join } from 'node:path'
import sharp from 'sharp'
import { cacheDirectory } from './files.node'
import type { LoadedPicture, PictureEdit, Region } from './pictures'

export type { LoadedPicture, PictureEdit, Region }

const contents = new WeakMap<LoadedPicture, Buffer>()

export async function loadPicture(
  source: string | LoadedPicture,
  { crop, resize, maxSide }: PictureEdit = {},
): Promise<LoadedPicture> {
  const upright = await sharp(typeof source === 'string' ? source : contents.get(source)!)
    .rotate()
    .png({ compressionLevel: 0 })
    .toBuffer()
  let image = sharp(upright)
  if (crop) image = image.extract({ left: crop.x, top: crop.y, width: crop.width, height: crop.height })
  if (resize) image = image.resize(resize)
  if (maxSide) image = image.resize(maxSide, maxSide, { fit: 'inside', withoutEnlargement: true })
  const { data, info } = await image.png({ compressionLevel: 0 }).toBuffer({ resolveWithObject: true })
  const picture: LoadedPicture = {
    width: info.width,
    height: info.height,
    async save(quality) {
      const folder = join(cacheDirectory(), 'ImageManipulator')
      mkdirSync(folder, { recursive: true })
      const file = join(folder, `${randomUUID()}.jpg`)
      await sharp(data)
        .jpeg({ quality: Math.round(quality * 100) })
        .toFile(file)
      return file
    },
    release() {},
  }
  contents.set(picture, data)
  return picture
}
