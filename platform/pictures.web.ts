import type { LoadedPicture, PictureEdit, Region } from './pictures'
import { randomId } from './random-id'
import { blobAt, storeBlob } from './web/stored-files'

export type { LoadedPicture, PictureEdit, Region }

const canvases = new WeakMap<LoadedPicture, OffscreenCanvas>()

export async function loadPicture(
  source: string | LoadedPicture,
  { crop, resize, maxSide = Infinity }: PictureEdit = {},
): Promise<LoadedPicture> {
  // Browsers turn a photo the right way up here
  const image =
    typeof source === 'string' ? await createImageBitmap(await blobAt(source)) : canvases.get(source)!
  try {
    const { x, y, width, height } = crop ?? { x: 0, y: 0, width: image.width, height: image.height }
    const resized = !resize ? 1 : 'width' in resize ? resize.width / width : resize.height / height
    // Browsers draw nothing on a canvas that is too large, and tell nobody
    const scale = Math.min(resized, maxSide / Math.max(width, height))
    const canvas = new OffscreenCanvas(Math.round(width * scale), Math.round(height * scale))
    const context = canvas.getContext('2d')!
    context.imageSmoothingQuality = 'high'
    // JPEG knows no transparency
    context.fillStyle = 'white'
    context.fillRect(0, 0, canvas.width, canvas.height)
    context.drawImage(image, x, y, width, height, 0, 0, canvas.width, canvas.height)
    return hold(canvas)
  } finally {
    if (image instanceof ImageBitmap) image.close()
  }
}

function hold(canvas: OffscreenCanvas): LoadedPicture {
  const picture: LoadedPicture = {
    width: canvas.width,
    height: canvas.height,
    async save(quality) {
      const address = `cache:/ImageManipulator/${randomId()}.jpg`
      await storeBlob(address, await canvas.convertToBlob({ type: 'image/jpeg', quality }))
      return address
    },
    release() {
      // Gives the memory back at once
      canvas.width = canvas.height = 0
    },
  }
  canvases.set(picture, canvas)
  return picture
}
