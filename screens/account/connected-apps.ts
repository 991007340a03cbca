import { isRecord } from '@/lib/is-record'
import { timeAgo } from '@/lib/relative-time'

/** Whether the account page leads to the assistants. Their page works without that. */
export const CONNECTED_APPS_RELEASED: boolean = false

export type ConnectedApp = {
  id: string
  name: string
  verified?: boolean
  scopes?: string[]
  connectedAt: number
  lastUsedAt?: number | null
}

export const isApp = (item: unknown): item is ConnectedApp =>
  isRecord(item) &&
  typeof item.id === 'string' &&
  typeof item.name === 'string' &&
  (item.scopes === undefined || Array.isArray(item.scopes))

export function describeAccess(scopes: string[] = []): string | undefined {
  if (scopes.includes('decks:write')) return 'Decks and progress, edit decks'
  return scopes.includes('decks:read') ? 'Decks and progress' : undefined
}

export const activityLine = ({ connectedAt, lastUsedAt }: ConnectedApp, now = Date.now()): string =>
  `Connected ${timeAgo(connectedAt, now)} · ${lastUsedAt == null ? 'not used yet' : `used ${timeAgo(lastUsedAt, now)}`}`
