import type { PhotoSource } from './photo-picker'

export type { PhotoSource }

export const needsFreeScreen = false
export const requestCamera = async (): Promise<boolean> => false
export const pickPhoto = async (_source: PhotoSource): Promise<string | null> => null
export const photoLeftBehind = async (): Promise<string | null> => null
