/** A font of the system whose characters are all equally wide. */
export const MONOSPACE: string = 'monospace'
