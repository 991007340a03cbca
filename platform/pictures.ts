import { ImageManipulator, SaveFormat, type ImageRef } from 'expo-image-manipulator'

/** A part of a picture, in pixels. */
export interface Region {
  x: number
  y: number
  width: number
  height: number
}

export interface PictureEdit {
  crop?: Region
  /** One side after the crop; the other one follows. */
  resize?: { width: number } | { height: number }
  /** A picture whose longer side is longer is made smaller. */
  maxSide?: number
}

/** A picture in memory, the right way up. Whoever loads it has to release it. */
export interface LoadedPicture {
  readonly width: number
  readonly height: number
  /** Writes a JPEG file into the cache and tells its address. `quality` is 0 to 1. */
  save(quality: number): Promise<string>
  release(): void
}

const images = new WeakMap<LoadedPicture, ImageRef>()

/** Reads a file, or starts from a picture that is loaded already and stays so. */
export async function loadPicture(
  source: string | LoadedPicture,
  { crop, resize, maxSide = Infinity }: PictureEdit = {},
): Promise<LoadedPicture> {
  const context = ImageManipulator.manipulate(typeof source === 'string' ? source : images.get(source)!)
  try {
    if (crop) context.crop({ originX: crop.x, originY: crop.y, width: crop.width, height: crop.height })
    if (resize) context.resize(resize)
    const image = await context.renderAsync()
    const picture: LoadedPicture = {
      width: image.width,
      height: image.height,
      save: async (quality) => (await image.saveAsync({ compress: quality, format: SaveFormat.JPEG })).uri,
      release: () => image.release(),
    }
    images.set(picture, image)
    const { width, height } = image
    if (Math.max(width, height) <= maxSide) return picture
    try {
      return await loadPicture(picture, {
        resize: width >= height ? { width: maxSide } : { height: maxSide },
      })
    } finally {
      picture.release()
    }
  } finally {
    context.release()
  }
}
