import { createRequire } from 'node:module'
import sharp, { type Sharp } from 'sharp'
import { photoPath, readPictures, type TopicPicture } from '@/scripts/content/topics/pictures'
import { refuse, Reply, type Call } from '../router'
import type { RouteModule } from '../stand-in'

const LONG_SIDE = { small: 480, medium: 960, large: 2560 }
type Size = keyof typeof LONG_SIDE

/** A large size that is hardly larger than the medium isn't worth its download. */
const LARGE_FROM = 1440

/** The photos of the topic libraries in three sizes, made at the first question for them. */
export const photoRoutes: RouteModule = () => {
  const pictures = new Map(readPictures().map((each) => [`${each.library}/${each.photo.file}`, each]))
  const made = new Map<string, Promise<Buffer | null>>()

  const answer = (library: string, size: Size) => async (call: Call) => {
    const picture = pictures.get(`${library}/${call.params.file}.webp`)
    const key = `${size} ${picture?.isDrawing} ${picture?.picture}`
    if (picture && !made.has(key)) made.set(key, makePicture(picture, size))
    const photo = picture && (await made.get(key))
    if (!photo) return refuse(404, 'No such photo')
    return new Reply(200, photo, { 'Content-Type': 'image/webp' })
  }
  const libraries = [...new Set(readPictures().map(({ library }) => library))]
  return Object.fromEntries(
    libraries.flatMap((library) => [
      [`GET /cdn/${library}/:file.webp`, answer(library, 'medium')],
      [`GET /cdn/${library}/small/:file.webp`, answer(library, 'small')],
      [`GET /cdn/${library}/large/:file.webp`, answer(library, 'large')],
    ]),
  )
}

async function makePicture({ picture, isDrawing }: TopicPicture, size: Size): Promise<Buffer | null> {
  const image = isDrawing ? await drawing(picture) : sharp(photoPath(picture))
  const { width = 0, height = 0 } = await image.metadata()
  if (size === 'large' && (isDrawing || Math.max(width, height) < LARGE_FROM)) return null
  const side = LONG_SIDE[size]
  return image.resize(side, side, { fit: 'inside', withoutEnlargement: true }).webp().toBuffer()
}

const icons = createRequire(import.meta.url)('@iconify-json/noto/icons.json') as {
  icons: Record<string, { body: string }>
}

/** In the middle of a plain ground: whole in a wide strip, and in a square. */
async function drawing(name: string): Promise<Sharp> {
  const { body } = icons.icons[name] ?? refuse(404, 'No such drawing')
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="720" viewBox="0 0 256 192">` +
    `<rect width="256" height="192" fill="#f3eee3"/><g transform="translate(64 32)">${body}</g></svg>`
  return sharp(await sharp(Buffer.from(svg)).png().toBuffer())
}
