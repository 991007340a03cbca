import { useState, type ComponentProps } from 'react'
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { showAlert, showConfirm, showPrompt } from '@/lib/alerts'
import { errorMessage } from '@/lib/dev-log'
import { pushOnce } from '@/lib/navigation/push-once'
import { alertFailure, askAccount, currentSession } from '@/lib/server/account'
import { logout, type AuthUser } from '@/lib/server/auth'
import { useNetwork } from '@/lib/server/network'
import { useTheme } from '@/lib/theme/theme'
import { ActionRow } from '@/ui/ActionRow'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { NetworkBanner } from '@/ui/NetworkBanner'
import { ScrollPage } from '@/ui/ScrollPage'
import { SectionTitle } from '@/ui/SectionTitle'
import { CONNECTED_APPS_RELEASED } from './connected-apps'
import { Profile } from './Profile'
import { SyncRow } from './SyncRow'
import { useHasSignIn } from './use-has-sign-in'
import { useSignedIn } from './use-signed-in'

export function AccountScreen() {
  const user = useSignedIn()
  return user && <Account user={user} />
}

function Account({ user }: { user: AuthUser }) {
  const palette = useTheme()
  const styles = useStyles()
  const network = useNetwork()
  const hasGoogle = useHasSignIn('google')
  const hasApple = useHasSignIn('apple')
  const [removing, setRemoving] = useState(false)
  const { isOnline } = network

  // after this the account has to be reached without a password, on this device
  const wayBack =
    user.googleLinked && hasGoogle ? 'Google' : user.appleLinked && hasApple ? 'Apple' : undefined

  const askToLogOut = async () => {
    const message = 'Your data stays on this device. You can log back in anytime.'
    if (await showConfirm('Log out?', message, 'Log out')) await logout()
  }
  const askToRemovePassword = async () => {
    const session = currentSession()
    const currentPassword = await showPrompt(
      'Remove password',
      `Enter your current password to confirm. You will keep signing in with ${wayBack}, and every session (including this one) will be signed out.`,
    )
    if (!currentPassword) return
    setRemoving(true)
    try {
      const refusal = 'Failed to remove password'
      await askAccount('/api/auth/remove-password', { session, body: { currentPassword }, refusal })
      showAlert('Password removed', `You were signed out everywhere. Sign in again with ${wayBack}.`)
      await logout(session)
    } catch (error) {
      alertFailure('Error', errorMessage(error))
    } finally {
      setRemoving(false)
    }
  }

  return (
    <ScrollPage title="Account" gap={24}>
      <View style={styles.top}>
        <NetworkBanner network={network} />
        {isOnline && !user.isEmailVerified && <VerifyBanner />}
        <Profile user={user} isOnline={isOnline} />
        <SyncRow isOnline={isOnline} />
        <ActionRow label="Log out" icon="log-out-outline" right={null} onPress={askToLogOut} />
      </View>

      <View>
        <SectionTitle title="Security" />
        <View style={styles.rows}>
          {user.hasPassword ? (
            <>
              <ServerRow
                isOnline={isOnline}
                label="Change password"
                icon="key-outline"
                path="/change-password"
              />
              <ServerRow isOnline={isOnline} label="Change email" icon="mail-outline" path="/change-email" />
            </>
          ) : (
            <ServerRow isOnline={isOnline} label="Set password" icon="key-outline" path="/set-password" />
          )}
          <ServerRow
            isOnline={isOnline}
            label="Active sessions"
            icon="phone-portrait-outline"
            path="/sessions"
          />
          {CONNECTED_APPS_RELEASED && (
            <ServerRow
              isOnline={isOnline}
              label="Connected apps"
              icon="link-outline"
              path="/connected-apps"
            />
          )}
          {user.hasPassword && wayBack && (
            <ServerRow
              danger
              isOnline={isOnline}
              label="Remove password"
              icon="lock-open-outline"
              busy={removing}
              right={removing ? <ActivityIndicator size="small" color={palette.danger} /> : null}
              onPress={askToRemovePassword}
            />
          )}
        </View>
      </View>

      <View>
        <SectionTitle title="Linked Accounts" />
        <View style={styles.rows}>
          <ProviderRow isOnline={isOnline} provider="google" isLinked={user.googleLinked} />
          {user.appleLinked && <ProviderRow isOnline={isOnline} provider="apple" isLinked />}
        </View>
      </View>

      <View>
        <SectionTitle title="Data" />
        <View style={styles.rows}>
          <ServerRow
            isOnline={isOnline}
            label="Clear history & progress"
            icon="refresh-outline"
            path="/clear-progress"
          />
          <ServerRow
            danger
            isOnline={isOnline}
            label="Delete account"
            icon="trash-outline"
            path="/delete-account"
          />
        </View>
      </View>
    </ScrollPage>
  )
}

type ServerRowProps = Omit<ComponentProps<typeof ActionRow>, 'onPress'> & {
  isOnline: boolean
  /** What a press opens, where it has nothing else to do. */
  path?: Parameters<typeof pushOnce>[0]
  onPress?: () => void
}

/** A row that needs the server, and says so while it can't be reached. */
function ServerRow({ isOnline, path, onPress = () => path && pushOnce(path), ...row }: ServerRowProps) {
  const offline = isOnline
    ? undefined
    : { disabled: true, note: 'Offline', noteColor: undefined, right: null }
  return <ActionRow {...row} {...offline} onPress={onPress} />
}

type ProviderRowProps = { isOnline: boolean; provider: 'google' | 'apple'; isLinked?: boolean }

function ProviderRow({ isOnline, provider, isLinked = false }: ProviderRowProps) {
  const palette = useTheme()
  return (
    <ServerRow
      isOnline={isOnline}
      label={provider === 'google' ? 'Google' : 'Apple'}
      icon={
        <Icon name={`logo-${provider}`} size={20} color={isLinked ? palette.accent : palette.textMuted} />
      }
      note={isLinked ? 'Linked' : 'Not linked'}
      noteColor={isLinked ? palette.success : undefined}
      path={`/linked-account?provider=${provider}`}
    />
  )
}

function VerifyBanner() {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      onPress={() => pushOnce('/verify')}
      style={({ pressed }) => [styles.verify, pressed && styles.pressed]}
    >
      <Icon name="mail-outline" size={18} color={palette.accentText} />
      <Text style={styles.verifyText}>Verify your email to secure your account</Text>
      <Icon name="chevron-forward" size={18} color={palette.accentText} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  top: { gap: 10 },
  rows: { gap: 8 },
  pressed: { opacity: 0.7 },
  verify: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: 12,
    backgroundColor: palette.accentDim,
  },
  verifyText: { flex: 1, fontSize: 14, fontWeight: '500', color: palette.accentText },
}))
