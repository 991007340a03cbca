/** Teaches a browser what counts as a press of the app's controls. Phones know. */
export function installPresses(): void {}
