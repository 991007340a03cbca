import { cameraSession, closeSession, backToCamera, freeze, openSession } from '@/lib/camera/session'
import { deviceReader } from '@/platform/scan-ocr'

const nextFrame = () => new Promise(requestAnimationFrame)

/** Takes a picture as the camera search does, beside the recogniser alone: how long until words can be tapped. */
export async function measureShutter(uri: string): Promise<{ bare: number; search: number }> {
  const { width, height } = await createImageBitmap(await (await fetch(uri)).blob())
  await deviceReader!.warmUp!()
  await deviceReader!.recognize!(uri)

  let start = performance.now()
  await deviceReader!.recognize!(uri)
  const bare = performance.now() - start

  openSession('')
  start = performance.now()
  void freeze({
    camera: { snapshot: async () => ({ uri, width, height }), takePicture: async () => uri },
    cover: () => {},
    tapOn: () => null,
  })
  while (cameraSession().lines.length === 0) await nextFrame()
  const search = performance.now() - start
  closeSession()
  backToCamera()
  return { bare, search }
}
