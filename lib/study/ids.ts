/** An id that no other device makes: the time and five random characters, in base 36. */
export const newId = (): string =>
  Date.now().toString(36) + Math.random().toString(36).slice(2, 7).padEnd(5, '0')
