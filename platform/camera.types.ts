import type { Ref } from 'react'

/** A JPEG file with its size in pixels. */
export interface TakenPicture {
  uri: string
  width: number
  height: number
}

/** Both wait until the camera is open, and try once more to open it if that has failed. */
export interface CameraHandle {
  /** What the preview shows at this moment, at once; null on devices that can't do that. */
  snapshot(): Promise<TakenPicture | null>
  /** The address of a picture as large as the camera gives. */
  takePicture(): Promise<string>
}

export interface CameraPreviewProps {
  ref: Ref<CameraHandle>
  /** From 0 to 1. */
  zoom: number
  light: boolean
  onHasLight: (hasLight: boolean) => void
}

export interface CameraAccess {
  /** "refused" can't be asked for again; "unknown" while the system hasn't answered yet. */
  state: 'unknown' | 'granted' | 'askable' | 'refused'
  ask(): Promise<void>
  /** After the user may have changed it in the settings. */
  check(): Promise<void>
}
