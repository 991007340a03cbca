import { deleteMeta, getMeta, setMeta } from '@/lib/database/meta'
import { devWarn } from '@/lib/dev-log'
import { emit } from '@/lib/events'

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
      user = JSON.parse(getMeta(CACHED_USER) ?? 'null') as AuthUser | null
    } catch (error) {
      devWarn('getCachedUser failed', error)
      return null
    }
  }
  return user
}

/** Keeps the user, or forgets them with null, and tells every screen. */
export function setCachedUser(next: AuthUser | null): void {
  user = next
  try {
    if (next) setMeta(CACHED_USER, JSON.stringify(next))
    else deleteMeta(CACHED_USER)
  } catch (error) {
    devWarn(next ? 'cacheUser failed' : 'clearCachedUser failed', error)
  }
  emit('auth-changed')
}

export const isUser = (value: unknown): value is AuthUser =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
