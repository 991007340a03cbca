import { useState } from 'react'
import { Text, View } from 'react-native'
import { showAlert, showConfirm, showPrompt } from '@/lib/alerts'
import { WEBSITE } from '@/lib/build-settings'
import { devWarn, errorMessage } from '@/lib/dev-log'
import { alertFailure, askAccount, currentSession } from '@/lib/server/account'
import { refreshUser, type AuthUser } from '@/lib/server/auth'
import { useNetwork } from '@/lib/server/network'
import { getGoogleToken, isCancelled } from '@/lib/server/providers'
import { getStoredRefreshToken } from '@/lib/server/session'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { NetworkBanner } from '@/ui/NetworkBanner'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { GoogleLogo } from './GoogleLogo'
import { ProviderButton } from './ProviderButton'
import { useClosePage } from './use-close-page'
import { useHasSignIn } from './use-has-sign-in'
import { useSignedIn } from './use-signed-in'

export type Provider = 'google' | 'apple'

const NAMES = { google: 'Google', apple: 'Apple' }
const APPLE_RELAY = '@privaterelay.appleid.com'

export function LinkedAccountScreen({ provider }: { provider: Provider }) {
  const user = useSignedIn()
  return user && <LinkedAccount user={user} provider={provider} />
}

function LinkedAccount({ user, provider }: { user: AuthUser; provider: Provider }) {
  const palette = useTheme()
  const styles = useStyles()
  const network = useNetwork()
  const hasOther = useHasSignIn(provider === 'google' ? 'apple' : 'google')
  const close = useClosePage()
  const [busy, setBusy] = useState(false)
  const name = NAMES[provider]
  const isLinked = provider === 'google' ? user.googleLinked : user.appleLinked
  const address = provider === 'google' ? user.googleEmail : user.appleEmail
  const isOtherLinked = provider === 'google' ? user.appleLinked : user.googleLinked
  const canUnlink = user.hasPassword || (isOtherLinked && hasOther)

  const run = async (work: () => Promise<void>) => {
    setBusy(true)
    await work().finally(() => setBusy(false))
  }
  const offline = !network.isOnline

  const askToUnlink = async () => {
    const session = currentSession()
    const label = address ? `${name} (${address})` : name
    const proof = user.hasPassword ? await askForPassword(name, label) : await askWithoutPassword(name, label)
    if (proof) await run(() => unlink(session, provider, proof.password, close))
  }

  return (
    <ScrollPage title={name} gap={20}>
      <NetworkBanner network={network} />
      <View style={styles.head}>
        {provider === 'google' ? (
          <GoogleLogo size={32} />
        ) : (
          <Icon name="logo-apple" size={36} color={palette.text} />
        )}
        <Text role="heading" aria-level={2} style={styles.name}>
          {name}
        </Text>
        <Text style={[styles.status, isLinked && styles.linked]}>{isLinked ? 'Linked' : 'Not linked'}</Text>
        {isLinked && address && (
          <Text numberOfLines={1} style={styles.address}>
            {address}
          </Text>
        )}
        {isLinked && address?.toLowerCase().endsWith(APPLE_RELAY) && (
          <Text style={styles.text}>
            This is an Apple relay address (Hide My Email). Apple forwards mail sent to it to your real inbox.
          </Text>
        )}
        {!isLinked && provider === 'google' && (
          <GoogleOffer busy={busy} disabled={offline} onPress={() => run(linkGoogle)} />
        )}
        {!isLinked && provider === 'apple' && (
          <Text style={styles.text}>
            Sign in with Apple is available on iOS. You can link it there
            {WEBSITE && ` or on ${WEBSITE.replace(/^https?:\/\//, '')}`}.
          </Text>
        )}
      </View>

      {isLinked && (
        <View style={styles.unlink}>
          {canUnlink ? (
            <>
              <Text role="heading" aria-level={2} style={styles.unlinkTitle}>
                Unlink {name}
              </Text>
              <Text style={styles.unlinkText}>
                You&apos;ll no longer be able to sign in with {name}. Your other devices will be signed out.
                You can link it again any time.
              </Text>
              <PrimaryButton
                tone="danger"
                title={`Unlink ${name}`}
                loading={busy}
                disabled={offline}
                onPress={askToUnlink}
              />
            </>
          ) : (
            <View style={styles.warning}>
              <Icon name="warning-outline" size={18} color={palette.warning} />
              <Text style={styles.warningText}>
                {name} is your only sign-in method. Set a password first to unlink.
              </Text>
            </View>
          )}
        </View>
      )}
    </ScrollPage>
  )
}

function GoogleOffer({ busy, disabled, onPress }: { busy: boolean; disabled: boolean; onPress: () => void }) {
  const styles = useStyles()
  const isOffered = useHasSignIn('google')
  if (isOffered === undefined) return null
  if (!isOffered) return <Text style={styles.text}>Google Sign-In is not available on this device.</Text>
  return (
    <>
      <Text style={styles.text}>
        Link your Google account to sign in faster, without typing your password. You can unlink any time.
      </Text>
      <ProviderButton spins provider="Google" busy={busy} disabled={disabled} onPress={onPress} />
    </>
  )
}

// The session with this token is the one that stays signed in
const withSession = (body: object) => async () => ({ ...body, refreshToken: await getStoredRefreshToken() })

async function linkGoogle(): Promise<void> {
  const session = currentSession()
  try {
    const idToken = await getGoogleToken('link')
    const refusal = 'Failed to link Google account.'
    await askAccount('/api/auth/link/google', { session, body: withSession({ idToken }), refusal })
    await refreshUser()
    showAlert('Google linked', 'You can now use Google to sign in. Your other devices were signed out.')
  } catch (error) {
    devWarn('link google failed', error)
    if (!isCancelled(error)) alertFailure('Could not link', errorMessage(error))
  }
}

type Proof = { password: string | null }

async function askForPassword(name: string, label: string): Promise<Proof | false> {
  const message = `Enter your password to confirm unlinking ${label}. Your other devices will be signed out.`
  const password = await showPrompt(`Unlink ${name}`, message)
  return password !== null && { password }
}

async function askWithoutPassword(name: string, label: string): Promise<Proof | false> {
  const message = `You will no longer be able to sign in with ${label}. Your other devices will be signed out. You can link it again any time.`
  return (await showConfirm(`Unlink ${name}`, message, 'Unlink', { destructive: true })) && { password: null }
}

async function unlink(
  session: number,
  provider: Provider,
  password: string | null,
  close: () => void,
): Promise<void> {
  const name = NAMES[provider]
  try {
    const body = withSession({ password })
    await askAccount(`/api/auth/unlink/${provider}`, { session, body, refusal: `Failed to unlink ${name}` })
    await refreshUser()
    showAlert(`${name} unlinked`, 'You can link it again any time.')
    close()
  } catch (error) {
    alertFailure('Error', errorMessage(error))
  }
}

const useStyles = makeStyles((palette) => ({
  head: { alignItems: 'center', gap: 8, paddingTop: 16 },
  name: { fontSize: 22, fontWeight: '700', color: palette.text },
  status: { fontSize: 14, fontWeight: '600', color: palette.textMuted },
  linked: { color: palette.success },
  address: { fontSize: 15, color: palette.text },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: palette.textSecondary },
  unlink: { gap: 12, paddingTop: 20, borderTopWidth: 1, borderTopColor: palette.divider },
  unlinkTitle: { fontSize: 15, fontWeight: '600', color: palette.text },
  unlinkText: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 14,
    borderRadius: 12,
    backgroundColor: palette.tint('warning', 0.1),
  },
  warningText: { flex: 1, fontSize: 14, lineHeight: 20, color: palette.warning },
}))
