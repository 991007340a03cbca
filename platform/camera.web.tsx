import { useEffect, useImperativeHandle, useRef, useState, useSyncExternalStore } from 'react'
import type { CameraAccess, CameraPreviewProps, TakenPicture } from './camera.types'
import { randomId } from './random-id'
import { storeBlob } from './web/stored-files'

export type * from './camera.types'

/** Browsers give pages the camera only over a safe connection. */
export const hasCamera = (): boolean => !!navigator.mediaDevices?.getUserMedia

const openCamera = () =>
  navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment', width: { ideal: 1920 } } })

const stop = (stream: MediaStream) => stream.getTracks().forEach((track) => track.stop())

function onVisibility(listener: () => void): () => void {
  document.addEventListener('visibilitychange', listener)
  return () => document.removeEventListener('visibilitychange', listener)
}

/** What browsers tell of cameras beyond the types. */
type Abilities = MediaTrackCapabilities & { torch?: boolean; zoom?: { min: number; max: number } }

/** Shows the camera in a video, until it is stopped. */
function show(video: HTMLVideoElement) {
  let stream: MediaStream | undefined
  let isStopped = false
  const open = async () => {
    const opened = await openCamera()
    if (isStopped) {
      stop(opened)
      throw new Error('the camera was closed')
    }
    video.srcObject = stream = opened
    await firstFrame(video)
    return opened.getVideoTracks()[0]!
  }
  let opening = open()
  return {
    track: () => opening,
    /** Another app may have had the camera before. */
    again: () =>
      (opening = opening.catch((error) => {
        if (isStopped) throw error
        return open()
      })),
    stop() {
      isStopped = true
      video.srcObject = null
      if (stream) stop(stream)
    },
  }
}

/** Until it plays, a video that is drawn is black. */
const firstFrame = (video: HTMLVideoElement) =>
  new Promise<void>((resolve, reject) => {
    video.addEventListener('playing', () => resolve(), { once: true })
    video.addEventListener('emptied', () => reject(new Error('the camera was closed')), { once: true })
  })

const abilities = (track: MediaStreamTrack): Abilities => track.getCapabilities?.() ?? {}

export function CameraPreview({ ref, zoom, light, onHasLight }: CameraPreviewProps) {
  const video = useRef<HTMLVideoElement>(null)
  const isSeen = useSyncExternalStore(onVisibility, () => !document.hidden)
  const [track, setTrack] = useState<MediaStreamTrack>()
  const shown = useRef<ReturnType<typeof show>>(null)
  useEffect(() => {
    if (!isSeen) return
    const camera = show(video.current!)
    shown.current = camera
    camera.track().then(setTrack, (error) => console.warn('the camera could not be opened', error))
    return () => {
      shown.current = null
      setTrack(undefined)
      camera.stop()
    }
  }, [isSeen])
  useEffect(() => {
    if (track) onHasLight(!!abilities(track).torch)
  }, [track, onHasLight])
  useEffect(() => {
    if (track) adjust(track, { zoom, light })
  }, [track, zoom, light])
  const open = async () => {
    if (!shown.current) throw new Error('the camera is closed')
    setTrack(await shown.current.again())
    return video.current!
  }
  useImperativeHandle(ref, () => ({
    async snapshot() {
      const view = await open()
      return draw(view, 'camera-snapshot', shownPart(view))
    },
    async takePicture() {
      const view = await open()
      const { videoWidth: width, videoHeight: height } = view
      return (await draw(view, 'Camera', { x: 0, y: 0, width, height })).uri
    },
  }))
  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      aria-hidden
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
    />
  )
}

function adjust(track: MediaStreamTrack, { zoom, light }: Pick<CameraPreviewProps, 'zoom' | 'light'>): void {
  const { torch, zoom: range } = abilities(track)
  const wanted = {
    ...(torch && { torch: light }),
    ...(range && { zoom: range.min + zoom * (range.max - range.min) }),
  }
  if (Object.keys(wanted).length === 0) return
  track
    .applyConstraints({ advanced: [wanted as MediaTrackConstraintSet] })
    .catch((error) => console.warn('the camera could not be adjusted', error))
}

/** The preview cuts off what doesn't fit into its place. */
function shownPart(video: HTMLVideoElement) {
  const { videoWidth, videoHeight, clientWidth, clientHeight } = video
  const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight)
  const [width, height] = [clientWidth / scale, clientHeight / scale]
  return { x: (videoWidth - width) / 2, y: (videoHeight - height) / 2, width, height }
}

async function draw(
  video: HTMLVideoElement,
  folder: string,
  part: { x: number; y: number; width: number; height: number },
): Promise<TakenPicture> {
  const [width, height] = [Math.round(part.width), Math.round(part.height)]
  const canvas = new OffscreenCanvas(width, height)
  canvas.getContext('2d')!.drawImage(video, part.x, part.y, part.width, part.height, 0, 0, width, height)
  const uri = `cache:/${folder}/${randomId()}.jpg`
  await storeBlob(uri, await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 }))
  canvas.width = canvas.height = 0
  return { uri, width, height }
}

const STATES = { granted: 'granted', prompt: 'askable', denied: 'refused' } as const

export function useCameraAccess(): CameraAccess {
  const [state, setState] = useState<CameraAccess['state']>('unknown')
  useEffect(() => {
    let permission: PermissionStatus | undefined
    const update = () => setState(STATES[permission!.state])
    navigator.permissions.query({ name: 'camera' as PermissionName }).then(
      (found) => {
        permission = found
        update()
        found.addEventListener('change', update)
      },
      // Some browsers tell only when they are asked for the camera itself
      () => setState('askable'),
    )
    return () => permission?.removeEventListener('change', update)
  }, [])
  return {
    state,
    async ask() {
      try {
        stop(await openCamera())
      } catch (error) {
        const { name } = error as DOMException
        if (name === 'NotAllowedError') return
        // It may be used, only not now: another app has it
        if (name !== 'NotReadableError') throw error
      }
      setState('granted')
    },
    // The browser tells by itself
    async check() {},
  }
}

export const openCameraSettings = null
