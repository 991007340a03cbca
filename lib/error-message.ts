/** What to tell about something that was thrown: its message, or the thrown value when it has none. */
export function errorMessage(error: unknown): string {
  const message = (error as { message?: unknown } | null | undefined)?.message
  return String(message || error)
}
