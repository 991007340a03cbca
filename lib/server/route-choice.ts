import type { ApiRoute } from './origins'

/** How one probe of a route went. */
export type ProbeResult = { ok: boolean; ms: number }

/** The latest samples of each route, oldest first. */
export type RouteHistory = Record<ApiRoute, readonly ProbeResult[]>

/** A failed probe counts as slow as this, however soon it failed. */
export const FAILED: ProbeResult = { ok: false, ms: 12_000 }

const HISTORY = 3
const SWITCH_MARGIN_MS = 1_000
const BACK_MARGIN_MS = 300

export const addSample = (samples: readonly ProbeResult[], sample: ProbeResult): ProbeResult[] =>
  [...samples, sample].slice(-HISTORY)

/** To the relay when the primary fails or is clearly slower, back once the primary has been well for a while. */
export function chooseRoute(current: ApiRoute, { primary, relay }: RouteHistory): ApiRoute {
  if (primary.length === 0) return current
  const primaryFailed = primary.some(({ ok }) => !ok)
  if (current === 'primary') {
    if (!relay.at(-1)?.ok) return 'primary'
    return primaryFailed || median(primary) >= median(relay) + SWITCH_MARGIN_MS ? 'relay' : 'primary'
  }
  if (relay.at(-1)?.ok === false && primary.at(-1)!.ok) return 'primary'
  const primaryIsWell = primary.length === HISTORY && !primaryFailed
  const isSlower = relay.length > 0 && median(primary) > median(relay) + BACK_MARGIN_MS
  return primaryIsWell && !isSlower ? 'primary' : 'relay'
}

/** Whether the other route is worth a probe while the current one answers. */
export function wantsOther(current: ApiRoute, { primary }: RouteHistory): boolean {
  if (current === 'relay') return true
  return primary.length > 0 && (primary.some(({ ok }) => !ok) || median(primary) >= SWITCH_MARGIN_MS)
}

function median(samples: readonly ProbeResult[]): number {
  const sorted = samples.map(({ ms }) => ms).sort((a, b) => a - b)
  const middle = sorted.length >> 1
  return sorted.length % 2 ? sorted[middle]! : (sorted[middle - 1]! + sorted[middle]!) / 2
}
