import { ActivityIndicator, Text, View } from 'react-native'
import { showConfirm } from '@/lib/alerts'
import { ASSISTANTS_URL } from '@/lib/build-settings'
import { AccountError, askAccount, currentSession, itemsOf } from '@/lib/server/account'
import { useNetwork } from '@/lib/server/network'
import { useTheme } from '@/lib/theme/theme'
import { ActionRow } from '@/ui/ActionRow'
import { CardRows } from '@/ui/Card'
import { EmptyState } from '@/ui/EmptyState'
import { makeStyles } from '@/ui/make-styles'
import { NetworkBanner } from '@/ui/NetworkBanner'
import { openPage } from '@/ui/open-page'
import { ScrollPage } from '@/ui/ScrollPage'
import { activityLine, describeAccess, isApp, type ConnectedApp } from './connected-apps'
import { Pill, ServerList } from './ServerList'
import { useServerList } from './use-server-list'

const PATH = '/api/account/connected-apps'

async function loadApps(): Promise<ConnectedApp[]> {
  const refusal = 'Could not load connected apps'
  const { apps } = await askAccount<{ apps: unknown }>(PATH, {
    session: currentSession(),
    method: 'GET',
    refusal,
  })
  return itemsOf(apps, isApp, refusal)
}

export function ConnectedAppsScreen() {
  const styles = useStyles()
  const network = useNetwork()
  const { items: apps, error, busy, reload, change, drop } = useServerList(loadApps)

  const disconnect = async ({ id, name }: ConnectedApp) => {
    const session = currentSession()
    const message = 'It loses access to your kavlo account straight away. Decks it made stay in your account.'
    if (!(await showConfirm(`Disconnect ${name}?`, message, 'Disconnect', { destructive: true }))) return
    await change(id, async () => {
      const refusal = 'Could not disconnect the app'
      await askAccount(`${PATH}/${encodeURIComponent(id)}`, { session, method: 'DELETE', refusal }).catch(
        (thrown) => {
          // gone already, which is what was wanted
          if ((thrown as AccountError).status !== 404) throw thrown
        },
      )
      drop((app) => app.id === id)
    })
  }

  return (
    <ScrollPage title="Connected apps">
      <NetworkBanner network={network} />
      <ServerList isLoaded={apps !== undefined} error={error} onRetry={reload}>
        {apps?.length ? (
          <>
            <CardRows>
              {apps.map((app) => (
                <AppRow
                  key={app.id}
                  app={app}
                  isLeaving={busy === app.id}
                  disabled={busy !== undefined}
                  onDisconnect={() => disconnect(app)}
                />
              ))}
            </CardRows>
            <Text style={styles.note}>
              Disconnecting signs the app out straight away. Decks it made stay in your account.
            </Text>
          </>
        ) : (
          <EmptyState
            icon="link-outline"
            title="No assistants connected"
            text="Connect Claude or ChatGPT to your kavlo account to let it look up words and manage your decks."
          />
        )}
        {ASSISTANTS_URL !== '' && (
          <ActionRow
            isLink
            label="How to connect an assistant"
            icon="help-circle-outline"
            onPress={() => openPage(ASSISTANTS_URL)}
          />
        )}
      </ServerList>
    </ScrollPage>
  )
}

type AppRowProps = {
  app: ConnectedApp
  isLeaving: boolean
  disabled: boolean
  onDisconnect: () => void
}

function AppRow({ app, isLeaving, disabled, onDisconnect }: AppRowProps) {
  const palette = useTheme()
  const styles = useStyles()
  const access = describeAccess(app.scopes)
  return (
    <View style={styles.row}>
      <View style={styles.text}>
        <View style={styles.nameRow}>
          <Text numberOfLines={1} style={styles.name}>
            {app.name}
          </Text>
          {app.verified === false && <Pill warning text="Unverified" />}
        </View>
        {access && (
          <Text numberOfLines={1} style={styles.detail}>
            {access}
          </Text>
        )}
        <Text numberOfLines={1} style={styles.detail}>
          {activityLine(app)}
        </Text>
      </View>
      {isLeaving ? (
        <ActivityIndicator size="small" color={palette.danger} />
      ) : (
        <Text
          role="button"
          aria-label={`Disconnect ${app.name}`}
          aria-disabled={disabled}
          onPress={disabled ? undefined : onDisconnect}
          style={[styles.disconnect, disabled && styles.disabled]}
        >
          Disconnect
        </Text>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 14 },
  text: { flex: 1, gap: 3 },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontSize: 15, fontWeight: '500', color: palette.text },
  detail: { fontSize: 13, lineHeight: 18, color: palette.textMuted },
  disconnect: { paddingVertical: 8, fontSize: 14, fontWeight: '600', color: palette.danger },
  disabled: { opacity: 0.45 },
  note: { fontSize: 12, lineHeight: 17, color: palette.textMuted },
}))
