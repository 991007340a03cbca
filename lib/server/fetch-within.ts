/** A request that is given up when its answer hasn't begun to arrive after `ms`. */
export async function fetchWithin(ms: number, url: string, init?: RequestInit): Promise<Response> {
  const giveUp = new AbortController()
  const timer = setTimeout(() => giveUp.abort(), ms)
  try {
    return await fetch(url, { ...init, signal: giveUp.signal })
  } finally {
    clearTimeout(timer)
  }
}
