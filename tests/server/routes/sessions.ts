import { keepOnly, type Session } from '../accounts'
import { refuse } from '../router'
import type { RouteModule } from '../stand-in'

type ConnectedApp = {
  id: string
  name: string
  verified: boolean
  scopes: string[]
  connectedAt: number
  lastUsedAt: number | null
}

/** What has access to an account: its sessions, and the assistants connected to it. */
export const sessionRoutes: RouteModule = ({ accounts, keep }) => {
  const connected = keep<Record<number, ConnectedApp[]>>('connected-apps', {})
  const appsOf = (id: number) => (connected[id] ??= examples())

  return {
    'POST /api/auth/sessions': (call) => {
      const { account } = accounts.signedIn(call)
      const isCurrent = ({ refreshToken }: Session) => refreshToken === call.body.refreshToken
      return {
        sessions: account.sessions.map((session) => ({
          ...describe(session),
          isCurrent: isCurrent(session),
        })),
      }
    },
    'POST /api/auth/sessions/revoke': (call) => {
      const { account } = accounts.signedIn(call)
      const session = account.sessions.find(({ id }) => id === call.body.id)
      if (!session) return refuse(404, 'That session has ended already')
      accounts.end(session.refreshToken)
    },
    'POST /api/auth/sessions/revoke-others': (call) =>
      keepOnly(accounts.signedIn(call).account, call.body.refreshToken),
    'GET /api/account/connected-apps': (call) => ({ apps: appsOf(accounts.signedIn(call).account.id) }),
    'DELETE /api/account/connected-apps/:id': (call) => {
      const apps = appsOf(accounts.signedIn(call).account.id)
      const index = apps.findIndex(({ id }) => id === call.params.id)
      if (index < 0) refuse(404, 'Not connected')
      apps.splice(index, 1)
    },
  }
}

function describe({ id, createdAt, lastSeenAt, userAgent, ip }: Session) {
  const os = /Android|iPhone|iPad|Windows|Mac OS|Linux/.exec(userAgent)?.[0]
  const browser = /Edg|Firefox|Chrome|Safari/.exec(userAgent)?.[0]
  const kind = browser ? 'web' : 'mobile'
  const icon = browser ? 'globe-outline' : 'phone-portrait-outline'
  const label = browser ? `${browser} on ${os ?? 'a computer'}` : `kavlo on ${os ?? 'a phone'}`
  return { kind, id, label, icon, createdAt, lastSeenAt, os, browser, ip }
}

const examples = (): ConnectedApp[] => [
  {
    id: 'claude/1',
    name: 'Claude',
    verified: true,
    scopes: ['decks:read', 'decks:write'],
    connectedAt: Date.now() - 3 * 86_400_000,
    lastUsedAt: Date.now(),
  },
  {
    id: 'chatgpt/2',
    name: 'ChatGPT',
    verified: false,
    scopes: ['decks:read'],
    connectedAt: Date.now() - 7_200_000,
    lastUsedAt: null,
  },
]
