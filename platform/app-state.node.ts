export const isAppActive = (): boolean => true
export function onAppActive(_listener: () => void): void {}
