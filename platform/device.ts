import { Platform } from 'react-native'

/** What the phone tells about itself. An iPhone doesn't name its model. */
export type Device = { platform: string; osVersion: string; model?: string; brand?: string }

export function readDevice(): Device {
  const { Release, Model, Brand } = Platform.constants as { Release?: string; Model?: string; Brand?: string }
  return { platform: Platform.OS, osVersion: Release || String(Platform.Version), model: Model, brand: Brand }
}
