// The app has no recordings yet.
export async function initAudioManifest(): Promise<void> {}
export async function refreshPhoneVoices(): Promise<void> {}
export const audioCacheDirs = (): string[] => []
