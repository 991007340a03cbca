import { requireOptionalNativeModule } from 'expo'
import { CameraView, useCameraPermissions } from 'expo-camera'
import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Linking, StyleSheet } from 'react-native'
import type { CameraAccess, CameraPreviewProps } from './camera.types'

export type * from './camera.types'

export const hasCamera = (): boolean => requireOptionalNativeModule('ExpoCamera') !== null

/** The camera tells by events whether it has opened. */
function beginOpening() {
  let ready = () => {}
  let fail = (_reason: string) => {}
  const opened = new Promise<void>((resolve, reject) => {
    ready = resolve
    fail = (reason) => reject(new Error(reason))
  })
  // mostly nobody waits for it
  opened.catch(() => {})
  return { opened, ready, fail }
}

/** The picture of the back camera, filling its place. */
export function CameraPreview({ ref, zoom, light, onHasLight }: CameraPreviewProps) {
  const camera = useRef<CameraView>(null)
  const [{ attempt, opening }, setOpening] = useState(() => ({ attempt: 1, opening: beginOpening() }))
  useEffect(() => onHasLight(true), [onHasLight])
  useEffect(() => () => opening.fail('the camera was closed'), [opening])
  useImperativeHandle(ref, () => ({
    snapshot: async () => null,
    async takePicture() {
      await opening.opened.catch(() => {
        const again = beginOpening()
        setOpening({ attempt: attempt + 1, opening: again })
        return again.opened
      })
      const picture = await camera.current!.takePictureAsync({ quality: 0.9, shutterSound: false })
      if (!picture) throw new Error('no photo')
      return picture.uri
    },
  }))
  return (
    <CameraView
      key={attempt}
      ref={camera}
      facing="back"
      zoom={zoom}
      enableTorch={light}
      animateShutter={false}
      onCameraReady={opening.ready}
      onMountError={({ message }) => opening.fail(message)}
      style={StyleSheet.absoluteFill}
    />
  )
}

export function useCameraAccess(): CameraAccess {
  const [answer, request, get] = useCameraPermissions()
  return {
    state: !answer ? 'unknown' : answer.granted ? 'granted' : answer.canAskAgain ? 'askable' : 'refused',
    ask: async () => void (await request()),
    check: async () => void (await get()),
  }
}

/** Opens the page on which the user can allow the camera; null where there is none. */
export const openCameraSettings: (() => Promise<void>) | null = () => Linking.openSettings()
