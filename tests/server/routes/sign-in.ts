import {
  isPassword,
  newCode,
  newPassword,
  setPassword,
  toUser,
  type Account,
  type Provider,
} from '../accounts'
import { refuse, type Call } from '../router'
import type { RouteModule } from '../stand-in'

/** Registration, signing in and out, and the tokens of a session. */
export const signInRoutes: RouteModule = ({ accounts, mail }) => {
  const signIn = (account: Account, call: Call, more = {}) => {
    const { accessToken, refreshToken } = accounts.begin(account, call)
    return { accessToken, refreshToken, user: toUser(account), ...more }
  }
  /** A known account of the provider's, or the one with its address, or a new one. */
  const withProvider = (provider: Provider, token: unknown, call: Call) => {
    const email = providerEmail(provider, token)
    const known = accounts.byProvider(provider, email)
    const existing = accounts.byEmail(email)
    const account = known ?? existing ?? accounts.create(email, { isEmailVerified: true })
    account.linked[provider] = email
    return signIn(account, call, { linkedToExisting: !known && existing !== undefined })
  }

  return {
    'GET /api/health': () => ({ ok: true }),
    'POST /api/auth/register': (call) => {
      const { email, password } = call.body
      if (!/^\S+@\S+\.\S+$/.test(String(email))) refuse(400, 'Invalid email address')
      if (accounts.byEmail(email)) refuse(409, 'An account with this email already exists')
      newPassword(password)
      const account = accounts.create(String(email), {})
      setPassword(account, password)
      mail(account.email, `Welcome to kavlo! Your code to verify your email is ${newCode(account, 'verify')}`)
      return signIn(account, call)
    },
    'POST /api/auth/login': (call) => {
      const account = accounts.byEmail(call.body.email)
      if (!account || !isPassword(account, call.body.password))
        return refuse(401, 'Invalid email or password')
      return signIn(account, call)
    },
    'POST /api/auth/google': (call) => withProvider('google', call.body.idToken, call),
    'POST /api/auth/apple': (call) => withProvider('apple', call.body.identityToken, call),
    'POST /api/auth/refresh': ({ body }) => {
      const { accessToken, refreshToken } = accounts.refresh(body.refreshToken)
      return { accessToken, refreshToken }
    },
    'POST /api/auth/logout': ({ body }) => accounts.end(body.refreshToken) || refuse(404, 'No such session'),
    'GET /api/auth/me': (call) => toUser(accounts.signedIn(call).account),
  }
}

/** Nobody else can make tokens of Google or Apple; here "google:ann@example.org" is one. */
export function providerEmail(provider: Provider, token: unknown): string {
  const [from, email] = String(token).split(':')
  return from === provider && email ? email : refuse(401, 'Invalid token')
}
