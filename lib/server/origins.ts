import { CDN_URL, PRIMARY_URL, RELAY_URL } from '@/lib/build-settings'
import { devLog, devWarn } from '@/lib/dev-log'
import { createSignal } from '@/lib/store'
import { keyValue } from '@/platform/key-value'

export { CDN_URL, PRIMARY_URL, RELAY_URL }

/** The two ways to the same server. */
export type ApiRoute = 'primary' | 'relay'

const SAVED_ROUTE = 'api_route'

/** A build without a server asks nothing and says so where an account or a connection is needed. */
export const hasServer = () => PRIMARY_URL !== ''

let route: ApiRoute | undefined

export const currentRoute = (): ApiRoute => (route ??= readSavedRoute())

/** The origin for a request that is about to be sent. Its paths begin with "/api/". */
export const apiUrl = (): string => (currentRoute() === 'relay' ? RELAY_URL : PRIMARY_URL)

/** For the route chooser alone. */
export function setRoute(next: ApiRoute): void {
  if (next === currentRoute()) return
  route = next
  try {
    keyValue.set(SAVED_ROUTE, JSON.stringify({ route }))
  } catch (error) {
    devWarn('api route: saving the route failed', error)
  }
  devLog(`api route: now ${route} (${apiUrl()})`)
}

/** The address to download a recording, photo or clip from: the relay passes them on too. */
export function cdnUrl(url: string): string {
  if (currentRoute() !== 'relay' || !CDN_URL || !url.startsWith(`${CDN_URL}/`)) return url
  return `${RELAY_URL}/cdn${url.slice(CDN_URL.length)}`
}

const requestFailed = createSignal<ApiRoute>()
export const onRequestFailed = requestFailed.subscribe

/** Tells the route chooser that a request to `origin`, as `apiUrl()` gave it, got lost on the way. */
export function noteRequestFailed(origin: string): void {
  if (!origin) return
  const failed = origin === RELAY_URL ? 'relay' : origin === PRIMARY_URL ? 'primary' : undefined
  if (failed) requestFailed.send(failed)
}

function readSavedRoute(): ApiRoute {
  try {
    const saved = JSON.parse(keyValue.get(SAVED_ROUTE) ?? 'null') as { route?: unknown } | null
    if (saved?.route === 'relay' && RELAY_URL) return 'relay'
  } catch (error) {
    devWarn('api route: reading the saved route failed', error)
  }
  return 'primary'
}
