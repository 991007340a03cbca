import { getSetting } from '@/lib/database/connection'
import { useSwitch } from '@/lib/database/settings'
import { devWarn } from '@/lib/dev-log'
import { hasCamera } from '@/platform/camera'
import { deviceOcrSupported } from './device-ocr'

const FULL_QUALITY_SETTING = 'camera_full_quality'

/** Whether the camera can look words up here. */
export const cameraSearchSupported = (): boolean => deviceOcrSupported() && hasCamera()

/** Whether pictures stay as large as the camera gives them. */
export function fullQualityPictures(): boolean {
  try {
    return getSetting(FULL_QUALITY_SETTING) === '1'
  } catch (error) {
    devWarn('camera search: reading the picture quality setting failed', error)
    return false
  }
}

export const useFullQuality = () => useSwitch(FULL_QUALITY_SETTING, false)
