import { useState } from 'react'
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { showConfirm } from '@/lib/alerts'
import { isRecord } from '@/lib/is-record'
import { timeAgo } from '@/lib/relative-time'
import { areTexts, askAccount, currentSession, itemsOf } from '@/lib/server/account'
import { useNetwork } from '@/lib/server/network'
import { getStoredRefreshToken } from '@/lib/server/session'
import { useTheme } from '@/lib/theme/theme'
import { ActionRow } from '@/ui/ActionRow'
import { CardRows } from '@/ui/Card'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { NetworkBanner } from '@/ui/NetworkBanner'
import { ScrollPage } from '@/ui/ScrollPage'
import { Pill, ServerList } from './ServerList'
import { SessionSheet } from './SessionSheet'
import { useServerList } from './use-server-list'

export type AccountSession = {
  /** "mobile", or anything else for a browser. */
  kind: string
  id: string | number
  label: string
  icon: IconName
  isCurrent: boolean
  createdAt: string
  lastSeenAt?: string
  os?: string
  browser?: string
  appVersion?: string
  ip?: string
}

/** Activity sooner than this after the sign-in is the sign-in itself. */
const ACTIVE_AFTER_MS = 5 * 60_000
const OTHERS = 'others'

const keyOf = ({ kind, id }: AccountSession) => `${kind}:${id}`
// the answer marks the session with this token as the current one, and signing out the others keeps it
const thisSession = async () => ({ refreshToken: await getStoredRefreshToken() })

async function loadSessions(): Promise<AccountSession[]> {
  const refusal = 'Could not load sessions'
  const { sessions } = await askAccount<{ sessions: unknown }>('/api/auth/sessions', {
    session: currentSession(),
    body: thisSession,
    refusal,
  })
  return itemsOf(sessions, isSession, refusal)
}

const isSession = (item: unknown): item is AccountSession =>
  isRecord(item) &&
  typeof item.kind === 'string' &&
  (typeof item.id === 'string' || typeof item.id === 'number') &&
  areTexts(item.label, item.icon, item.createdAt, item.lastSeenAt) &&
  areTexts(item.os, item.browser, item.appVersion, item.ip)

export function SessionsScreen() {
  const palette = useTheme()
  const network = useNetwork()
  const { items: sessions, error, busy, reload, change, drop } = useServerList(loadSessions)
  const [opened, setOpened] = useState<AccountSession>()
  const count = sessions?.length ?? 0

  const signOut = async (session: AccountSession) => {
    const ours = currentSession()
    const message = `${session.label || 'This session'} will be signed out.`
    if (!(await showConfirm('Sign out session?', message, 'Sign out', { destructive: true }))) return
    const { kind, id } = session
    await change(keyOf(session), async () => {
      const refusal = 'Could not sign out the session'
      await askAccount('/api/auth/sessions/revoke', { session: ours, body: { kind, id }, refusal })
      drop((other) => keyOf(other) === keyOf(session))
    })
  }
  const signOutOthers = async () => {
    const session = currentSession()
    const message = 'Every session except this device will be signed out.'
    if (!(await showConfirm('Sign out everywhere else?', message, 'Sign out', { destructive: true }))) return
    await change(OTHERS, async () => {
      const refusal = 'Could not sign out other sessions'
      await askAccount('/api/auth/sessions/revoke-others', { session, body: thisSession, refusal })
      await reload()
    })
  }

  return (
    <ScrollPage title={count > 0 ? `Active Sessions (${count})` : 'Active Sessions'}>
      <NetworkBanner network={network} />
      <ServerList isLoaded={sessions !== undefined} error={error} onRetry={reload}>
        <CardRows>
          {sessions?.map((session) => (
            <SessionRow
              key={keyOf(session)}
              session={session}
              isLeaving={busy === keyOf(session)}
              isBusy={busy !== undefined}
              onOpen={() => setOpened(session)}
              onSignOut={() => signOut(session)}
            />
          ))}
        </CardRows>
        {count > 1 && (
          <ActionRow
            danger
            label="Sign out everywhere else"
            icon={
              busy === OTHERS ? <ActivityIndicator size="small" color={palette.danger} /> : 'log-out-outline'
            }
            right={null}
            busy={busy !== undefined}
            onPress={signOutOthers}
          />
        )}
      </ServerList>
      <SessionSheet session={opened} onClose={() => setOpened(undefined)} onSignOut={signOut} />
    </ScrollPage>
  )
}

type SessionRowProps = {
  session: AccountSession
  isLeaving: boolean
  /** A session is being signed out, this one or another. */
  isBusy: boolean
  onOpen: () => void
  onSignOut: () => void
}

function SessionRow({ session, isLeaving, isBusy, onOpen, onSignOut }: SessionRowProps) {
  const palette = useTheme()
  const styles = useStyles()
  const created = Date.parse(session.createdAt)
  const seen = Date.parse(session.lastSeenAt ?? '')
  const active = seen - created > ACTIVE_AFTER_MS ? ` · active ${timeAgo(seen)}` : ''
  const times = `Signed in ${timeAgo(created)}${active}`
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        aria-label={[session.label, ...(session.isCurrent ? ['this device'] : []), times].join(', ')}
        onPress={onOpen}
        style={({ pressed }) => [styles.session, pressed && styles.pressed]}
      >
        <Icon name={session.icon} size={22} color={palette.textSecondary} />
        <View style={styles.text}>
          <View style={styles.name}>
            <Text numberOfLines={2} style={styles.label}>
              {session.label}
            </Text>
            {session.isCurrent && <Pill text="This device" />}
          </View>
          <Text style={styles.times}>{times}</Text>
        </View>
      </Pressable>
      {!session.isCurrent && (
        <Pressable
          role="button"
          aria-label={`Sign out ${session.label}`}
          aria-busy={isLeaving}
          hitSlop={10}
          disabled={isBusy && !isLeaving}
          onPress={isLeaving ? undefined : onSignOut}
          style={({ pressed }) => pressed && !isLeaving && styles.pressed}
        >
          {isLeaving ? (
            <ActivityIndicator size="small" color={palette.textMuted} />
          ) : (
            <Icon name="close" size={20} color={isBusy ? palette.iconDisabled : palette.textMuted} />
          )}
        </Pressable>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  session: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 14 },
  pressed: { opacity: 0.7 },
  text: { flex: 1, gap: 3 },
  name: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  label: { flexShrink: 1, fontSize: 15, fontWeight: '500', color: palette.text },
  times: { fontSize: 13, lineHeight: 18, color: palette.textMuted },
}))
