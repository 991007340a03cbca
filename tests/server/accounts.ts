import { randomBytes, randomInt, scryptSync, timingSafeEqual } from 'node:crypto'
import { refuse, type Call } from './router'

export type Session = {
  id: string
  accessToken: string
  accessUntil: number
  refreshToken: string
  deviceId: string
  createdAt: string
  lastSeenAt: string
  userAgent: string
  ip: string
}

export type Provider = 'google' | 'apple'
type CodePurpose = 'verify' | 'reset' | 'change-email'

export type Account = {
  id: number
  email: string
  /** Salt and hash, or null for an account that signs in with Google or Apple alone. */
  password: string | null
  avatar: string | null
  tier: string
  isEmailVerified: boolean
  /** The address of each linked provider. */
  linked: Partial<Record<Provider, string>>
  codes: Partial<Record<CodePurpose, { digits: string; email: string; until: number }>>
  sessions: Session[]
}

export type Accounts = ReturnType<typeof createAccounts>

const ACCESS_MS = 15 * 60_000
const CODE_MS = 15 * 60_000

/** Who has an account and who is signed in where. `data` is changed in place. */
export function createAccounts(data: { next: number; list: Account[] }) {
  const sessions = () =>
    data.list.flatMap((account) => account.sessions.map((session) => ({ account, session })))

  return {
    byEmail: (email: unknown) =>
      data.list.find((account) => account.email === String(email).trim().toLowerCase()),
    byProvider: (provider: Provider, email: string) =>
      data.list.find(({ linked }) => linked[provider] === email),

    create(email: string, details: Partial<Account>): Account {
      const account: Account = {
        id: data.next++,
        email: email.trim().toLowerCase(),
        password: null,
        avatar: null,
        tier: 'free',
        isEmailVerified: false,
        linked: {},
        codes: {},
        sessions: [],
        ...details,
      }
      data.list.push(account)
      return account
    },

    remove: (account: Account) => void data.list.splice(data.list.indexOf(account), 1),

    /** The account in whose name a request is made. */
    signedIn({ headers }: Pick<Call, 'headers'>): { account: Account; session: Session } {
      const token = headers.authorization?.replace(/^Bearer /, '')
      const found = sessions().find(({ session }) => session.accessToken === token)
      if (!found || found.session.accessUntil < Date.now()) return refuse(401, 'Not signed in')
      found.session.lastSeenAt = new Date().toISOString()
      return found
    },

    begin(account: Account, { headers, ip, body }: Call): Session {
      const now = new Date().toISOString()
      const session: Session = {
        id: randomBytes(6).toString('hex'),
        ...newTokens(),
        deviceId: String(body.deviceId ?? headers['x-device-id'] ?? ''),
        createdAt: now,
        lastSeenAt: now,
        userAgent: headers['user-agent'] ?? '',
        ip,
      }
      account.sessions.push(session)
      return session
    },

    /** New tokens for a refresh token, which is then worth nothing any more. */
    refresh(refreshToken: unknown): Session {
      const found = sessions().find(({ session }) => session.refreshToken === refreshToken)
      if (!found) return refuse(401, 'Invalid refresh token')
      return Object.assign(found.session, newTokens(), { lastSeenAt: new Date().toISOString() })
    },

    end(refreshToken: unknown): boolean {
      const found = sessions().find(({ session }) => session.refreshToken === refreshToken)
      found?.account.sessions.splice(found.account.sessions.indexOf(found.session), 1)
      return found !== undefined
    },

    /** For tests: what a quarter of an hour does to every access token. */
    expireAccessTokens: () => sessions().forEach(({ session }) => (session.accessUntil = 0)),
  }
}

const newToken = () => randomBytes(24).toString('base64url')
const newTokens = () => ({
  accessToken: newToken(),
  accessUntil: Date.now() + ACCESS_MS,
  refreshToken: newToken(),
})

/** Signs out every session of the account but the one that the refresh token belongs to. */
export function keepOnly(account: Account, refreshToken: unknown): void {
  account.sessions = account.sessions.filter((session) => session.refreshToken === refreshToken)
}

/** The password, if it's good enough to be one. */
export function newPassword(password: unknown): string {
  if (typeof password === 'string' && password.length >= 8) return password
  return refuse(400, 'Password must be at least 8 characters')
}

export function setPassword(account: Account, password: unknown): void {
  const salt = randomBytes(8).toString('hex')
  account.password = `${salt}:${scryptSync(newPassword(password), salt, 32).toString('hex')}`
}

export function isPassword(account: Account, password: unknown): boolean {
  const [salt = '', hash = ''] = account.password?.split(':') ?? []
  return hash !== '' && timingSafeEqual(scryptSync(String(password), salt, 32), Buffer.from(hash, 'hex'))
}

export function newCode(account: Account, purpose: CodePurpose, email = account.email): string {
  const digits = String(randomInt(1_000_000)).padStart(6, '0')
  account.codes[purpose] = { digits, email, until: Date.now() + CODE_MS }
  return digits
}

/** The address that the code was sent to. A code is good once. */
export function useCode(account: Account | undefined, purpose: CodePurpose, digits: unknown): string {
  const code = account?.codes[purpose]
  if (!code || code.digits !== digits || code.until < Date.now())
    return refuse(400, 'Invalid or expired code')
  delete account!.codes[purpose]
  return code.email
}

/** The account as the app gets to see it. */
export const toUser = ({ id, email, password, avatar, tier, isEmailVerified, linked }: Account) => ({
  id,
  email,
  avatar,
  tier,
  hasPassword: password !== null,
  isEmailVerified,
  googleLinked: linked.google !== undefined,
  appleLinked: linked.apple !== undefined,
  googleEmail: linked.google,
  appleEmail: linked.apple,
})
