import { deleteMeta, getMeta, setMeta } from '@/lib/database/meta'
import { devWarn } from '@/lib/dev-log'
import { emit } from '@/lib/events'
import { isRecord } from '@/lib/is-record'

/** The account as the server last described it, kept whole. */
export type AuthUser = {
  id: number
  email: string
  avatar?: string | null
  tier?: string
  hasPassword?: boolean
  isEmailVerified?: boolean
  googleLinked?: boolean
  appleLinked?: boolean
  googleEmail?: string
  appleEmail?: string
}

const CACHED_USER = 'cached_user'

/** Undefined until it is read for the first time. */
let user: AuthUser | null | undefined

/** Somebody is signed in exactly while this is there. */
export function getCachedUser(): AuthUser | null {
  if (user === undefined) {
    try {
      user = readUser(JSON.parse(getMeta(CACHED_USER) ?? 'null'))
    } catch (error) {
      devWarn('getCachedUser failed', error)
      return null
    }
  }
  return user
}

let stay = new AbortController()

/**
 * Aborted when whoever is signed in leaves: what they have begun isn't finished in the name of the next user. What was
 * begun while nobody was signed in belongs to whoever comes first.
 */
export const untilUserLeaves = (): AbortSignal => stay.signal

function endStay(): void {
  const ended = stay
  stay = new AbortController()
  try {
    emit('user-leaving')
  } catch (error) {
    devWarn('ending what the user had begun failed', error)
  }
  ended.abort()
}

/** Keeps the user, or forgets them with null, and tells every screen. */
export function setCachedUser(next: AuthUser | null): void {
  const last = getCachedUser()
  if (last && last.id !== next?.id) endStay()
  user = next
  try {
    if (next) setMeta(CACHED_USER, JSON.stringify(next))
    else deleteMeta(CACHED_USER)
  } catch (error) {
    devWarn(next ? 'cacheUser failed' : 'clearCachedUser failed', error)
  }
  emit('auth-changed')
}

const TEXTS = ['avatar', 'tier', 'googleEmail', 'appleEmail']

/**
 * The user that an answer or a stored text describes, without texts that aren't any. Null for anything else: an error
 * or an empty page says nothing about the account.
 */
export function readUser(value: unknown): AuthUser | null {
  if (!isRecord(value) || !Number.isSafeInteger(value.id) || typeof value.email !== 'string' || !value.email)
    return null
  const odd = TEXTS.filter((field) => value[field] != null && typeof value[field] !== 'string')
  return { ...value, ...Object.fromEntries(odd.map((field) => [field, undefined])) } as AuthUser
}
