import { getSetting } from '@/lib/database/connection'
import { SETTINGS } from '@/lib/database/setting-list'
import { useSetting } from '@/lib/database/settings'
import { devWarn } from '@/lib/dev-log'
import { hasCamera } from '@/platform/camera'
import { deviceOcrSupported } from './device-ocr'

/** Whether the camera can look words up here. */
export const cameraSearchSupported = (): boolean => deviceOcrSupported() && hasCamera()

/** Whether pictures stay as large as the camera gives them. */
export function fullQualityPictures(): boolean {
  try {
    return SETTINGS.camera_full_quality.parse(getSetting('camera_full_quality'))
  } catch (error) {
    devWarn('camera search: reading the picture quality setting failed', error)
    return false
  }
}

export const useFullQuality = () => useSetting('camera_full_quality')
