/** Called after every change that other devices are to learn of. Without accounts there are no others yet. */
export function scheduleSync(): void {}
