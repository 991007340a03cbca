import type { NetworkStatus } from '@/lib/server/network'
import type { ScanSummary } from './summaries'

/** What is being done for a scan, or what it waits for. Times are null while unknown. */
export type ScanActivity =
  | { step: 'read' | 'send' | 'ai'; since: number | null }
  | { wait: 'read' | 'ai'; cause: 'offline' | 'server' | 'slow'; nextTry: number | null }

/** Nothing works on scans yet, so no times are known. Null for a scan that is at rest. */
export function scanActivity(
  { ocrState, aiState, aiError }: ScanSummary,
  network: NetworkStatus,
): ScanActivity | null {
  const unreachable = network === 'server-down' ? 'server' : 'offline'
  if (ocrState === 'run') return { step: 'read', since: null }
  if (ocrState === 'pending') return { wait: 'read', cause: unreachable, nextTry: null }
  if (ocrState !== 'done') return null
  if (aiState === 'run') return { step: 'ai', since: null }
  if (aiState !== 'wait') return null
  const isSlow = network === 'online' && aiError === 'slow'
  return { wait: 'ai', cause: isSlow ? 'slow' : unreachable, nextTry: null }
}
