import { devWarn } from '@/lib/dev-log'
import { currentRoute, onRequestFailed, PRIMARY_URL, RELAY_URL, setRoute, type ApiRoute } from './origins'
import { send } from './request'
import { addSample, chooseRoute, FAILED, wantsOther, type ProbeResult } from './route-choice'

export type NetworkStatus = 'online' | 'offline' | 'server-down'

/** Asks a page for an answer and tells how long it took. Never throws. */
export type Probe = (url: string, timeoutMs: number) => Promise<ProbeResult>

const FIRST_TIMEOUT_MS = 4_000
const RETRY_TIMEOUT_MS = 8_000
const OTHER_ROUTE_EVERY_MS = 60_000

/** Small pages that somebody always answers, inside China or outside it. */
const INTERNET_PAGES = [
  'https://1.1.1.1/cdn-cgi/trace',
  'https://captive.apple.com/hotspot-detect.html',
  'https://www.baidu.com/robots.txt',
]
const CHINA = /^(Asia\/(Shanghai|Urumqi|Chongqing|Chungking|Harbin|Kashgar)|PRC)$/

const healthPage = (route: ApiRoute) => `${route === 'relay' ? RELAY_URL : PRIMARY_URL}/api/health`

const history: Record<ApiRoute, ProbeResult[]> = { primary: [], relay: [] }
const probedAt: Record<ApiRoute, number> = { primary: 0, relay: 0 }
const troubled = new Set<ApiRoute>()
let isFirstPass = true

onRequestFailed((route) => troubled.add(route))

/** Looks once whether the server can be reached and, if not, whether anything can. May change the route. */
export function probeRound(probe: Probe = ping): Promise<NetworkStatus> {
  // From China the relay may well be the better way, so compare the two at once
  const compare = isFirstPass && RELAY_URL !== '' && isInChina()
  isFirstPass = false
  const reported = [...troubled]
  troubled.clear()
  return RELAY_URL ? probeRoutes(probe, reported, compare) : probeOnce(probe)
}

async function probeOnce(probe: Probe): Promise<NetworkStatus> {
  const page = healthPage('primary')
  if ((await probe(page, FIRST_TIMEOUT_MS)).ok) return 'online'
  const [again, internet] = await Promise.all([
    probe(page, RETRY_TIMEOUT_MS),
    anyAnswers(INTERNET_PAGES, probe),
  ])
  return again.ok ? 'online' : internet ? 'server-down' : 'offline'
}

async function probeRoutes(probe: Probe, reported: ApiRoute[], compare: boolean): Promise<NetworkStatus> {
  const current = currentRoute()
  const other = current === 'primary' ? 'relay' : 'primary'
  const first = await probe(healthPage(current), FIRST_TIMEOUT_MS)

  if (first.ok) {
    record(current, first)
    for (const route of reported) record(route, FAILED)
    const isDue = Date.now() - probedAt[other] >= OTHER_ROUTE_EVERY_MS
    if (!isDue || !(compare || wantsOther(current, history))) return 'online'
    const compared = probe(healthPage(other), RETRY_TIMEOUT_MS).then((sample) => record(other, sample))
    // only a current route in doubt is worth the wait
    if (history[current].some(({ ok }) => !ok)) await compared
    return 'online'
  }

  const [again, elsewhere, internet] = await Promise.all([
    probe(healthPage(current), RETRY_TIMEOUT_MS),
    probe(healthPage(other), RETRY_TIMEOUT_MS),
    anyAnswers(INTERNET_PAGES, probe),
  ])
  // Without any connection the two routes can't be told apart
  if (!again.ok && !elsewhere.ok && !internet) return 'offline'
  record(current, { ok: again.ok, ms: first.ms + again.ms })
  record(other, elsewhere)
  for (const route of reported) record(route, FAILED)
  return again.ok || elsewhere.ok ? 'online' : 'server-down'
}

function record(route: ApiRoute, sample: ProbeResult): void {
  history[route] = addSample(history[route], sample.ok ? sample : FAILED)
  probedAt[route] = Date.now()
  setRoute(chooseRoute(currentRoute(), history))
}

/** True as soon as one of the pages answers. */
export async function anyAnswers(urls: readonly string[], probe: Probe): Promise<boolean> {
  const answers = urls.map(async (url) => {
    if (!(await probe(url, FIRST_TIMEOUT_MS)).ok) throw new Error(`${url} doesn't answer`)
  })
  return Promise.any(answers).then(
    () => true,
    () => false,
  )
}

let probes = 0
/** The last failure told of each host: a server that stays down is no news at every probe. */
const toldFailures = new Map<string, string>()

async function ping(url: string, timeoutMs: number): Promise<ProbeResult> {
  const { host } = new URL(url)
  const start = Date.now()
  let ok = false
  try {
    // without CORS a browser says of foreign pages that they answered, and nothing else
    const mode = INTERNET_PAGES.includes(url) ? 'no-cors' : 'cors'
    // iOS may answer a known address from its cache, though it is told not to
    ok = (
      await send(`${url}?${start}-${++probes}`, { mode, cache: 'no-store', redirect: 'follow' }, timeoutMs)
    ).ok
    toldFailures.delete(host)
  } catch (error) {
    const failure = String((error as Error).cause)
    if (toldFailures.get(host) !== failure) devWarn(`network probe ${host} failed`, failure)
    toldFailures.set(host, failure)
  }
  return { ok, ms: Date.now() - start }
}

function isInChina(): boolean {
  try {
    return CHINA.test(Intl.DateTimeFormat().resolvedOptions().timeZone)
  } catch (error) {
    devWarn('network: reading the time zone failed', error)
    return false
  }
}
