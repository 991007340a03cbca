// The app takes and keeps no photos yet.
export const photoCacheDirs = (): string[] => []
export async function sweepTempPictures(_folders: string[]): Promise<void> {}
export async function repairCutPhotos(): Promise<void> {}
