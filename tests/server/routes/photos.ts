import sharp from 'sharp'
import { drawPicture } from '@/scripts/content/topics/drawings/drawings'
import { photoPath, readPictures, type ListedPicture } from '@/scripts/content/topics/pictures'
import { refuse, Reply, type Call } from '../router'
import type { RouteModule } from '../stand-in'

const LONG_SIDE = { thumb: 128, small: 480, medium: 960, large: 2560 }
type Size = keyof typeof LONG_SIDE

/** A large size that is hardly larger than the medium isn't worth its download. */
const LARGE_FROM = 1440

/** The photos of the topic libraries in three sizes, made at the first question for them. */
export const photoRoutes: RouteModule = () => {
  const pictures = new Map(readPictures().map((each) => [`${each.library}/${each.photo.file}`, each]))
  const made = new Map<string, Promise<Buffer | null>>()

  const answer = (library: string, size: Size) => async (call: Call) => {
    const name = size === 'thumb' ? call.params.file!.replace(/-t128$/, '') : call.params.file
    const picture = pictures.get(`${library}/${name}.webp`)
    const key = `${size} ${picture?.set} ${picture?.name}`
    if (picture && !made.has(key)) made.set(key, makePicture(picture, size))
    const photo = picture && (await made.get(key))
    if (!photo) return refuse(404, 'No such photo')
    return new Reply(200, photo, { 'Content-Type': 'image/webp' })
  }
  const libraries = [...new Set(readPictures().map(({ library }) => library))]
  return Object.fromEntries([
    ['GET /cdn/map-thumbs/:file.webp', answer('places', 'thumb')],
    ...libraries.flatMap((library) => [
      [`GET /cdn/${library}/:file.webp`, answer(library, 'medium')],
      [`GET /cdn/${library}/small/:file.webp`, answer(library, 'small')],
      [`GET /cdn/${library}/large/:file.webp`, answer(library, 'large')],
    ]),
  ])
}

async function makePicture({ name, set }: ListedPicture, size: Size): Promise<Buffer | null> {
  const image = sharp(set ? Buffer.from(drawPicture(set, name)) : photoPath(name))
  const { width = 0, height = 0 } = await image.metadata()
  if (size === 'large' && (set || Math.max(width, height) < LARGE_FROM)) return null
  const side = LONG_SIDE[size]
  return image.resize(side, side, { fit: 'inside', withoutEnlargement: true }).webp().toBuffer()
}
