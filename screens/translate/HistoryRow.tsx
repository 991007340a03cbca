import { useNetworkStatus } from '@/lib/server/network'
import type { TranslateRow } from '@/lib/translate-history'
import { useHasLeft } from '@/lib/translation/allowance'
import { useAttempt } from '@/lib/translation/jobs'
import { errorMeta } from './error-meta'
import { RecentCard, type StatusLine } from './RecentCard'

type Props = { entry: TranslateRow; selected: boolean; onOpen: (id: string) => void }

/** A translation in the list of recent ones: its text, and how it went. */
export function HistoryRow({ entry, selected, onOpen }: Props) {
  const serverDown = useNetworkStatus() === 'server-down'
  const translationsBack = useHasLeft('translations')
  const attempt = useAttempt(entry.id)
  const isRunning = entry.status === 'pending' && attempt !== null
  return (
    <RecentCard
      title={entry.input}
      line={statusOf(entry, isRunning, serverDown, translationsBack)}
      at={entry.finishedAt ?? entry.createdAt}
      running={isRunning ? { since: attempt.startedAt } : undefined}
      selected={selected}
      onPress={() => onOpen(entry.id)}
    />
  )
}

function statusOf(
  { status, error, preview }: TranslateRow,
  isRunning: boolean,
  serverDown: boolean,
  translationsBack: boolean,
): StatusLine {
  if (status === 'completed') return { text: preview || '...', color: 'textMuted' }
  if (isRunning) return { text: 'Translating… · tap to view', color: 'accentText' }
  if (status === 'pending') {
    const text = `Waiting for ${serverDown ? 'the server' : 'connection…'} · tap to view`
    return { text, color: 'warning', icon: 'cloud-offline-outline' }
  }
  if (error === 'cancelled') return { text: 'Cancelled', color: 'textMuted' }
  if (error === 'rate_limited' && translationsBack)
    return { text: 'Not translated · tap to translate', color: 'textMuted' }
  const { title: text, icon } = errorMeta(error)
  return error === 'rate_limited' || error === 'ai_paused'
    ? { text, color: 'warning', icon }
    : { text, color: 'dangerPale', icon: 'warning-outline' }
}
