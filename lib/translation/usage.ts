// Nothing here asks the server for AI work yet, so there is no allowance to count and no device to register.
export function loadCachedUsage(): void {}
export async function fetchUsage(_options?: { force: boolean }): Promise<void> {}
export async function registerDevice(): Promise<void> {}
