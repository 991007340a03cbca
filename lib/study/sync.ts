/** Without accounts there is nothing to synchronise with. True when a sync has succeeded. */
export async function syncNow(): Promise<boolean> {
  return false
}
