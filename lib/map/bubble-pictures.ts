import { devWarn } from '@/lib/dev-log'
import { getCachedNetworkStatus } from '@/lib/server/network'
import { cachedPhotoUri, fetchPhoto } from '@/lib/topics/photo-files'
import { MAP_BUBBLES_DIR, MAP_THUMBS_DIR } from '@/lib/topics/photo-sizes'
import {
  cacheDirectory,
  deleteFile,
  fileExists,
  makeDirectory,
  moveFile,
  namesInDirectory,
  readBytes,
  writeBytes,
} from '@/platform/files'
import type { BubblePicture } from './bubbles'
import type { MapScheme } from './look'

const VERSION = 1
const WORKERS = 4

type Collector = {
  scheme: MapScheme
  /** Pictures that the map has already. */
  isKnown: (name: string) => boolean
  draw: (thumbnail: Uint8Array, down: boolean) => Promise<Uint8Array>
  /** Gets the addresses of pictures by their names. */
  deliver: (pictures: Record<string, string>) => void
  signal: AbortSignal
}

/** Hands over the pictures of bubbles: those of earlier runs together, then each that is drawn. */
export async function collectBubbles(pictures: BubblePicture[], collector: Collector): Promise<void> {
  const { scheme, isKnown, deliver, signal } = collector
  const folder = `${cacheDirectory().replace(/\/$/, '')}/${MAP_BUBBLES_DIR}`
  const fileOf = ({ name }: BubblePicture) => `${name}-${scheme}-v${VERSION}.png`
  const addressOf = (picture: BubblePicture) => `${folder}/${fileOf(picture)}`
  makeDirectory(folder)
  const there = new Set(await namesInDirectory(folder))
  if (signal.aborted) return
  const wanted = pictures.filter(({ name }) => !isKnown(name))
  const drawn = wanted.filter((picture) => there.has(fileOf(picture)))
  if (drawn.length) deliver(Object.fromEntries(drawn.map((each) => [each.name, addressOf(each)])))

  const queue = wanted.filter((picture) => !there.has(fileOf(picture)))
  const work = async () => {
    for (let next = queue.shift(); next && !signal.aborted; next = queue.shift()) {
      const thumbnail = await findThumbnail(next.thumb)
      if (!thumbnail || signal.aborted) continue
      try {
        const picture = await collector.draw(await readBytes(thumbnail), next.down)
        await writeWhole(addressOf(next), picture)
        if (!signal.aborted) deliver({ [next.name]: addressOf(next) })
      } catch (error) {
        devWarn(`map bubble: no picture for ${next.entry}`, error)
      }
      // the map stays usable between two pictures
      await new Promise((resolve) => setTimeout(resolve, 0))
    }
  }
  await Promise.all(Array.from({ length: WORKERS }, work))
}

async function findThumbnail(file: string): Promise<string | null> {
  const isOffline = getCachedNetworkStatus() === 'offline'
  return isOffline ? cachedPhotoUri(MAP_THUMBS_DIR, file) : fetchPhoto(MAP_THUMBS_DIR, file)
}

async function writeWhole(address: string, bytes: Uint8Array): Promise<void> {
  const part = `${address}.part`
  await writeBytes(part, bytes)
  if (fileExists(address)) deleteFile(address)
  await moveFile(part, address)
}
