import { requireOptionalNativeModule } from 'expo'
import { CameraView, useCameraPermissions } from 'expo-camera'
import { useImperativeHandle, useRef } from 'react'
import { Linking, StyleSheet } from 'react-native'
import type { CameraAccess, CameraPreviewProps } from './camera.types'

export type * from './camera.types'

export const hasCamera = (): boolean => requireOptionalNativeModule('ExpoCamera') !== null

/** The picture of the back camera, filling its place. */
export function CameraPreview({ ref, zoom, light }: CameraPreviewProps) {
  const camera = useRef<CameraView>(null)
  useImperativeHandle(ref, () => ({
    snapshot: async () => null,
    async takePicture() {
      const picture = await camera.current!.takePictureAsync({ quality: 0.9, shutterSound: false })
      if (!picture) throw new Error('no photo')
      return picture.uri
    },
  }))
  return (
    <CameraView
      ref={camera}
      facing="back"
      zoom={zoom}
      enableTorch={light}
      animateShutter={false}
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
