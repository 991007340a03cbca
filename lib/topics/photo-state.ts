import { useEffect, useMemo, useRef, useState } from 'react'
import { dropIfBroken } from '@/lib/downloads'
import { getCachedNetworkStatus, useNetworkStatus } from '@/lib/server/network'
import { cachedPhotoUri, fetchPhoto, photoOnPhone, smallerOnPhone } from './photo-files'
import type { PhotoLibrary, PhotoSize } from './photo-sizes'

/** What a screen can draw of a photo. */
export interface PhotoState {
  uri: string | null
  /** A smaller size, to be drawn below until the wanted one is there. */
  standIn: string | null
  status: 'ready' | 'offline' | 'failed' | 'loading'
  retry: () => void
  /** To be told of a picture that can't be shown. It is fetched anew if it had arrived broken, or was cleared away. */
  onUnshown: (uri: string) => void
  /** Whether the phone has the photo in just this size. */
  onPhone: (size: PhotoSize) => boolean
}

const RETRY_DELAYS_MS = [5_000, 20_000, 60_000, 120_000]

/**
 * A photo of a topic: from the phone at once, or else fetched, unless it has to wait for that. None is asked for without
 * a file.
 */
export function usePhotoState(
  library: PhotoLibrary,
  file: string | null | undefined,
  size: PhotoSize = 'medium',
  mayFetch = true,
): PhotoState {
  const network = useNetworkStatus()
  const [tries, setTries] = useState(0)
  const [fetched, setFetched] = useState<{ attempt: string; uri: string | null }>()
  const photo = `${library}/${size}/${file}`
  // A network that comes back is worth another attempt
  const attempt = `${photo} ${tries} ${network}`
  const cached = useMemo(
    () => ({
      attempt,
      uri: file ? photoOnPhone(library, file, size) : null,
      standIn: file ? smallerOnPhone(library, file, size) : null,
    }),
    [attempt, library, file, size],
  )
  const answer = fetched?.attempt === attempt ? fetched : undefined
  const uri = cached.uri ?? answer?.uri ?? null

  const isWanted = mayFetch && !!file && !cached.uri && network !== 'offline'
  useEffect(() => {
    if (!isWanted) return
    let isCurrent = true
    void fetchPhoto(library, file, size).then((uri) => isCurrent && setFetched({ attempt, uri }))
    return () => void (isCurrent = false)
  }, [isWanted, attempt, library, file, size])

  const retry = () => setTries((tries) => tries + 1)
  const status = uri ? 'ready' : network === 'offline' ? 'offline' : answer ? 'failed' : 'loading'
  useRetries(photo, status === 'failed', retry)
  const onUnshown = (uri: string) => void dropIfBroken(uri).then((isGone) => isGone && retry())
  const onPhone = (size: PhotoSize) => !!file && cachedPhotoUri(library, file, size) !== null
  return { uri, standIn: cached.standIn, status, retry, onUnshown, onPhone }
}

/** Tries a failed photo again by itself, a few times and ever later. */
function useRetries(photo: string, failed: boolean, retry: () => void): void {
  const made = useRef({ photo, count: 0 })
  const latest = useRef(retry)
  useEffect(() => {
    latest.current = retry
  })
  useEffect(() => {
    if (made.current.photo !== photo) made.current = { photo, count: 0 }
    const delay = failed && RETRY_DELAYS_MS[made.current.count]
    if (!delay) return
    const timer = setTimeout(() => {
      made.current.count++
      latest.current()
    }, delay)
    return () => clearTimeout(timer)
  }, [photo, failed])
}

/** Fetches a photo that is about to be needed. */
export function usePrefetchPhoto(library: PhotoLibrary, file: string | null | undefined): void {
  useEffect(() => {
    if (file && getCachedNetworkStatus() !== 'offline' && !cachedPhotoUri(library, file))
      void fetchPhoto(library, file)
  }, [library, file])
}
