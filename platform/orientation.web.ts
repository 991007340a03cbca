/** A browser window has the shape that its user gives it. */
export async function lockPortrait(): Promise<void> {}
export async function unlockOrientation(): Promise<void> {}
