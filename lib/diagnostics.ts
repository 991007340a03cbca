import { getAppVersion } from '@/lib/app-version'
import { attempt } from '@/lib/attempt'
import { countRecordings, manifestEtags, manifestFetchedAt } from '@/lib/audio/manifest'
import { getMeta } from '@/lib/database/meta'
import { countStrokes } from '@/lib/database/strokes'
import { getDevLogs } from '@/lib/dev-log'
import { getDictionaryCount } from '@/lib/dictionary/lookup'
import { getDeviceId } from '@/lib/server/device-id'
import { apiUrl, currentRoute } from '@/lib/server/origins'
import type { NetworkStatus } from '@/lib/server/network'
import type { AuthUser } from '@/lib/server/user'
import { databasePagesBytes } from '@/lib/storage-sizes'

// What somebody who looks for a fault wants to know first.

const NONE = '—'

/** Each figure stands alone: one that can't be read doesn't hide the others. */
const figure = <Value>(what: string, fallback: Value, read: () => Value): Value =>
  attempt(`DevTools: ${what} failed`, read, fallback)

export type Diagnostics = ReturnType<typeof readDiagnostics>

export const readDiagnostics = () => ({
  version: getAppVersion(),
  api: `${apiUrl()}${currentRoute() === 'relay' ? ' (relay)' : ''}`,
  schema: figure('schemaVersion', NONE, () => getMeta('schema_version') ?? NONE),
  device: figure('getDeviceId', NONE, getDeviceId),
  entries: figure('dictCount', 0, getDictionaryCount),
  dictionary: figure('dictHash', NONE, () => getMeta('dict_version') ?? NONE),
  strokes: figure('strokeCount', 0, countStrokes),
  database: figure('dbSize', NONE, () => databaseSizeText(databasePagesBytes())),
  manifestWords: figure('manifestWords', 0, () => countRecordings('word')),
  manifestExamples: figure('manifestExamples', 0, () => countRecordings('example')),
  manifestEtag: figure('manifestEtag', NONE, () => manifestEtags().join(' ') || NONE),
  manifestFetched: figure('manifestFetchedAt', NONE, () => manifestFetchedAt()?.slice(0, 19) ?? NONE),
})

const KB = 1024
const MB = KB * KB

export const databaseSizeText = (bytes: number): string =>
  bytes > MB ? `${(bytes / MB).toFixed(1)} MB` : `${(bytes / KB).toFixed(0)} KB`

/** The device id is long and means little, so it is cut until somebody asks for it. */
export const shortDevice = (id: string): string => (id === NONE ? id : `${id.slice(0, 8)}…`)

type Around = { network: NetworkStatus; user: AuthUser | null; device: string }

/** All of it as one text, to be sent to the makers. `device` is the id as the screen shows it. */
export function diagnosticsText(figures: Diagnostics, { network, user, device }: Around): string {
  return [
    `Version: ${figures.version}`,
    `API: ${figures.api}`,
    `Network: ${network}`,
    `User: ${user?.email ?? 'none'} (${user?.tier ?? NONE})`,
    `Device: ${device}`,
    `Schema: v${figures.schema}`,
    `Dictionary: ${figures.entries.toLocaleString()} (${figures.dictionary})`,
    `Strokes: ${figures.strokes.toLocaleString()}`,
    `DB: ${figures.database}`,
    `Manifest: ${figures.manifestWords.toLocaleString()} words, ${figures.manifestExamples.toLocaleString()} examples`,
    `Manifest ETag: ${figures.manifestEtag}`,
    `Manifest fetched: ${figures.manifestFetched}`,
    '',
    ...getDevLogs().map(({ time, level, message }) => `${time} [${level}] ${message}`),
  ].join('\n')
}
