import { speech, type DeviceVoice } from '@/platform/speech'
import { devLog, devWarn } from '@/lib/dev-log'
import { withTimeout } from '@/lib/with-timeout'
import { bumpAudioPrefs, getPhoneVoiceId } from './preferences'

const SCAN_TIMEOUT_MS = 6000

/** One choice among the phone's voices. */
export interface VoiceRow {
  /** Null leaves the choice to the phone. */
  id: string | null
  label: string
  region: Region | null
  sub: string
  needsInternet?: boolean
}

/** Mandarin as spoken on the mainland or in Taiwan. */
type Region = 'CN' | 'TW'

export const PHONE_DEFAULT_VOICE: VoiceRow = {
  id: null,
  label: 'Phone default',
  region: null,
  sub: 'Whatever voice your phone picks',
}

export interface PhoneVoiceState {
  /** The phone can speak Chinese. */
  ready: boolean
  /** The default first; none before the first scan and after a failed one. */
  voices: VoiceRow[]
  /** When the last scan ended, in ms. */
  checkedAt: number | null
}

export interface ChineseVoice {
  id: string
  country: string
  network: boolean
}

let state: PhoneVoiceState = { ready: false, voices: [], checkedAt: null }
let scanning: Promise<PhoneVoiceState> | undefined
let following = false

export const getPhoneVoiceState = (): PhoneVoiceState => state
export const isPhoneVoiceReady = (): boolean => state.ready

/** The voice to speak with; null lets the phone choose. */
export const currentVoiceId = (): string | null => resolveVoiceId(getPhoneVoiceId(), state.voices)
export const defaultVoiceId = (): string | null => resolveVoiceId(null, state.voices)

/** The row that the user chose; the default one while the phone lacks that voice. */
export const selectedVoiceRowId = (rows: VoiceRow[]): string | null => {
  const chosen = getPhoneVoiceId()
  return rows.some(({ id }) => id === chosen) ? chosen : null
}

/** Asks the phone for its Chinese voices. One scan at a time; a failed one leaves the phone without any. */
export const refreshPhoneVoices = (): Promise<PhoneVoiceState> =>
  (scanning ??= scan().finally(() => (scanning = undefined)))

async function scan(): Promise<PhoneVoiceState> {
  let found: Pick<PhoneVoiceState, 'ready' | 'voices'> = { ready: false, voices: [] }
  try {
    if (speech) {
      if (!following) speech.onVoicesChanged(() => void refreshPhoneVoices())
      following = true
      const voices = chineseVoices(await withTimeout(speech.listVoices(), SCAN_TIMEOUT_MS, 'voice scan'))
      found = { ready: voices.some(({ network }) => !network), voices: androidVoiceRows(voices) }
    }
  } catch (error) {
    devWarn('phone voice scan failed', error)
  }
  const changed = found.ready !== state.ready || !sameRows(found.voices, state.voices)
  state = { ...found, checkedAt: Date.now() }
  if (changed) {
    devLog(`phone voice: ready=${state.ready}, ${state.voices.length} rows`)
    bumpAudioPrefs()
  }
  return state
}

const sameRows = (rows: VoiceRow[], others: VoiceRow[]) =>
  rows.length === others.length &&
  rows.every(({ id, label, needsInternet }, i) => {
    const other = others[i]!
    return id === other.id && label === other.label && needsInternet === other.needsInternet
  })

const OTHER_CHINESE = ['yue', 'nan', 'hak', 'wuu', 'hk', 'mo']

/** The voices that speak Mandarin. Cantonese often goes by the name of Hong Kong alone: "zh-HK". */
export const chineseVoices = (voices: DeviceVoice[]): ChineseVoice[] =>
  voices.flatMap(({ id, language, needsNetwork }) => {
    const [name = '', ...parts] = language.toLowerCase().split(/[-_]/)
    if (!['zh', 'cmn'].includes(name) || parts.some((part) => OTHER_CHINESE.includes(part))) return []
    return { id, country: parts.includes('tw') ? 'TW' : 'CN', network: needsNetwork }
  })

const KNOWN_VOICE = /^cmn-(cn|tw)-x-([a-z]+)-(?:local|network)$/i
const KNOWN_LABELS: Record<string, string> = {
  'cn:ccc': 'Female 1',
  'cn:ssa': 'Female 2',
  'cn:ccd': 'Male 1',
  'cn:cce': 'Male 2',
  'tw:ctc': 'Female',
  'tw:ctd': 'Male 1',
  'tw:cte': 'Male 2',
}

/** What the user can choose from. Voices without a name that we know are numbered after the others. */
export function androidVoiceRows(voices: ChineseVoice[]): VoiceRow[] {
  const named = new Map<string, VoiceRow>()
  const unnamed: VoiceRow[] = []
  for (const { id, country, network } of voices) {
    const [, place = country, code = ''] = KNOWN_VOICE.exec(id) ?? []
    const region = place.toUpperCase() === 'TW' ? 'TW' : 'CN'
    const label = KNOWN_LABELS[`${region}:${code}`.toLowerCase()]
    const sub = network ? 'Needs internet' : 'Offline'
    const row = { id, label: label ?? '', region, sub, needsInternet: network } as const
    if (!label) {
      unnamed.push(row)
      continue
    }
    // Many voices come twice; the one that works offline wins
    const twin = named.get(region + label)
    if (!twin || (twin.needsInternet && !network)) named.set(region + label, row)
  }
  const rows = [PHONE_DEFAULT_VOICE]
  for (const region of ['CN', 'TW']) {
    const here = [...named.values()]
      .filter((row) => row.region === region)
      .sort((a, b) => (a.label < b.label ? -1 : 1))
    for (const row of unnamed)
      if (row.region === region) here.push({ ...row, label: `Voice ${here.length + 1}` })
    rows.push(...here)
  }
  return rows
}

/** The stored choice while the phone has it; else a mainland voice, and any that works offline. */
export function resolveVoiceId(storedId: string | null, rows: VoiceRow[]): string | null {
  if (storedId && rows.some(({ id }) => id === storedId)) return storedId
  const offline = rows.filter(({ id, needsInternet }) => id && !needsInternet)
  return (offline.find(({ region }) => region === 'CN') ?? offline[0])?.id ?? null
}
