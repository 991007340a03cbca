import {
  getPendingResultAsync,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  type ImagePickerResult,
} from 'expo-image-picker'
import { Platform } from 'react-native'

export type PhotoSource = 'camera' | 'library'

/** Whether the app's own windows must have gone first. A browser opens the picker over them, but only soon after a press. */
export const needsFreeScreen = Platform.OS !== 'web'

export const requestCamera = async (): Promise<boolean> => (await requestCameraPermissionsAsync()).granted

const pickedIn = ({ canceled, assets }: ImagePickerResult): string | null =>
  canceled ? null : (assets[0]?.uri ?? null)

/** The address of the photo that the user takes or chooses; null when they don't. */
export async function pickPhoto(source: PhotoSource): Promise<string | null> {
  const launch = source === 'camera' ? launchCameraAsync : launchImageLibraryAsync
  return pickedIn(await launch({ mediaTypes: ['images'], quality: 1, exif: false, allowsEditing: false }))
}

/** Android may end the app while the camera is open. The photo then waits for the next start. */
export async function photoLeftBehind(): Promise<string | null> {
  const result = await getPendingResultAsync()
  return result && 'assets' in result ? pickedIn(result) : null
}
