// The app takes and keeps no photos yet.
export const photoCacheDirs = (): string[] => []
export async function sweepTempPictures(_folders: string[]): Promise<void> {}
export async function repairCutPhotos(): Promise<void> {}

/** Where the photo of a topic is on the phone. */
export const usePhotoUri = (_library: string, _file: string | undefined): string | null => null
