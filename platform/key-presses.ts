/** Phones press the app's controls by key themselves. */
export function installKeyPresses(): void {}
