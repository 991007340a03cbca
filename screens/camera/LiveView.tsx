import { useEffect, useEffectEvent, useState, type RefObject } from 'react'
import { View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import { devWarn } from '@/lib/dev-log'
import { onAppActive } from '@/platform/app-state'
import {
  CameraPreview,
  openCameraSettings,
  useCameraAccess,
  type CameraAccess,
  type CameraHandle,
} from '@/platform/camera'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { PhotoImage } from '@/ui/photos/PhotoImage'
import { PrimaryButton } from '@/ui/PrimaryButton'

const PINCH_ZOOM = 0.35

/** The permission to use the camera, which is asked for as soon as the view is there. */
export function useAskedAccess(): CameraAccess & { isAsking: boolean } {
  const access = useCameraAccess()
  const { state } = access
  const [wasAsked, setAsked] = useState(false)

  const request = useEffectEvent(() =>
    access
      .ask()
      .catch((error) => devWarn('camera search: permission request failed', error))
      .then(() => setAsked(true)),
  )
  const needsAsking = state === 'askable' && !wasAsked
  useEffect(() => {
    if (needsAsking) void request()
  }, [needsAsking])
  const check = useEffectEvent(() => {
    access.check().catch((error) => devWarn('camera search: permission check failed', error))
  })
  useEffect(() => onAppActive(() => check()), [])
  return { ...access, ask: async () => setAsked(false), isAsking: needsAsking }
}

type Props = {
  camera: RefObject<CameraHandle | null>
  light: boolean
  onHasLight: (hasLight: boolean) => void
  /** From 0 to 1. */
  zoom: number
  onZoom: (zoom: number) => void
  /** Lies over the view while the camera takes a picture. */
  cover: string | null
  onTap: (x: number, y: number) => void
}

/** What the camera sees. Two fingers bring it nearer. */
export function LiveView({ camera, light, onHasLight, zoom, onZoom, cover, onTap }: Props) {
  const styles = useStyles()
  const [zoomAtFirst, setZoomAtFirst] = useState(0)
  const pinch = Gesture.Pinch()
    .runOnJS(true)
    .onStart(() => setZoomAtFirst(zoom))
    .onUpdate(({ scale }) => onZoom(Math.min(1, Math.max(0, zoomAtFirst + (scale - 1) * PINCH_ZOOM))))
  const tap = Gesture.Tap()
    .runOnJS(true)
    .maxDuration(300)
    .maxDistance(10)
    .onEnd(({ x, y }) => onTap(x, y))
  return (
    <GestureDetector gesture={Gesture.Simultaneous(pinch, tap)}>
      <View collapsable={false} testID="camera-preview" style={styles.view}>
        <CameraPreview ref={camera} zoom={zoom} light={light} onHasLight={onHasLight} />
        {cover && <PhotoImage uri={cover} resizeMode="cover" style={styles.cover} />}
      </View>
    </GestureDetector>
  )
}

/** Without the permission there is only a text. */
export function NoAccess({ access }: { access: ReturnType<typeof useAskedAccess> }) {
  const styles = useStyles()
  const isRefused = access.state === 'refused'
  if (!isRefused && (access.state !== 'askable' || access.isAsking)) return null
  const openSettings = () =>
    openCameraSettings?.().catch((error) => devWarn('camera search: opening settings failed', error))
  return (
    <View style={styles.noAccess}>
      <ScaledText style={styles.text}>
        {isRefused
          ? 'Allow camera access in Settings to search with the camera. Photos still works.'
          : 'Allow camera access to search with the camera. Photos still works.'}
      </ScaledText>
      {!isRefused && <PrimaryButton size="small" title="Allow camera" onPress={access.ask} />}
      {isRefused && openCameraSettings && (
        <PrimaryButton size="small" title="Open Settings" onPress={openSettings} />
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  view: { flex: 1, overflow: 'hidden' },
  cover: { position: 'absolute', width: '100%', height: '100%' },
  noAccess: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 14, padding: 24 },
  text: { fontSize: 15, lineHeight: 21, textAlign: 'center', color: palette.photoUi.toastText },
}))
