import { useRoute } from 'expo-router'
import { useRef, useState } from 'react'
import { Image, Pressable, Text, View, type TextInput } from 'react-native'
import { PRIVACY_URL, TERMS_URL } from '@/lib/build-settings'
import { openedFromTab, showTab, useCrossTabMountSignal, useTabsNavigation } from '@/lib/navigation/cross-tab'
import { pushOnce } from '@/lib/navigation/push-once'
import { appleSignIn, googleSignIn, login, register } from '@/lib/server/auth'
import { isValidEmail } from '@/lib/server/email'
import { useNetwork } from '@/lib/server/network'
import { isCancelled } from '@/lib/server/providers'
import { useTheme } from '@/lib/theme/theme'
import { afterBackPress } from '@/platform/back-button'
import { Card } from '@/ui/Card'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { NetworkBanner } from '@/ui/NetworkBanner'
import { openPage } from '@/ui/open-page'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { useBackButton } from '@/ui/use-back-button'
import { EmailField } from './FormField'
import { FormError } from './FormParts'
import { PasswordField } from './PasswordField'
import { ProviderButton } from './ProviderButton'
import { demand, useSubmission } from './use-submission'
import { useClosePage } from './use-close-page'
import { useHasSignIn } from './use-has-sign-in'
import { useNobodySignedIn } from './use-signed-in'

const BENEFITS: { icon: IconName; text: string }[] = [
  { icon: 'sync-outline', text: 'Sync progress across devices' },
  { icon: 'bookmark-outline', text: 'Back up your flashcard decks' },
  { icon: 'language-outline', text: '25 AI translations daily (vs 15 for guests)' },
  { icon: 'camera-outline', text: '5 photos read with AI daily (vs 3 for guests)' },
]

export function AuthScreen() {
  const palette = useTheme()
  const styles = useStyles()
  const network = useNetwork()
  const [isNew, setIsNew] = useState(false)
  const [email, setEmail] = useState('')
  const password = useRef('')
  const passwordField = useRef<TextInput>(null)
  const { busy, error, attempt, clearError } = useSubmission()
  const hasApple = useHasSignIn('apple')
  const close = useClosePage()
  useNobodySignedIn()
  useCrossTabMountSignal('auth')
  useBackToAskingPage(close)

  const submit = () =>
    attempt(async () => {
      demand(network.isOnline, 'No connection. Check your internet and try again.')
      const address = email.trim()
      demand(address, 'Email is required')
      demand(isValidEmail(address), 'Enter a valid email address')
      demand(password.current, 'Password is required')
      demand(!isNew || password.current.length >= 8, 'Password must be at least 8 characters')
      if (isNew) {
        await register(address, password.current)
        close('verify')
      } else {
        await login(address, password.current)
        close()
      }
    })

  const continueWith = (signIn: () => Promise<unknown>) =>
    attempt(async () => {
      try {
        await signIn()
        close()
      } catch (thrown) {
        if (!isCancelled(thrown)) throw thrown
      }
    })

  const provider = { busy, disabled: !network.isOnline }
  const title = isNew ? 'Create Account' : 'Log In'
  return (
    <ScrollPage title={title}>
      <View style={styles.brand}>
        <Image aria-hidden source={require('@/assets/splash-logo.png')} style={styles.logo} />
        <Text style={styles.name}>kavlo</Text>
      </View>
      {network.isOffline ? (
        <View style={styles.offline}>
          <Icon name="cloud-offline-outline" size={16} color={palette.textSecondary} />
          <Text style={styles.offlineText}>You&apos;re offline. Connect to the internet to sign in.</Text>
        </View>
      ) : (
        <NetworkBanner network={network} />
      )}
      <Card style={styles.benefits}>
        {BENEFITS.map(({ icon, text }) => (
          <View key={text} style={styles.benefit}>
            <Icon name={icon} size={18} color={palette.accent} />
            <Text style={styles.benefitText}>{text}</Text>
          </View>
        ))}
      </Card>

      <View style={styles.form}>
        <EmailField
          value={email}
          onChangeText={setEmail}
          editable={!busy}
          returnKeyType="next"
          onSubmitEditing={() => passwordField.current?.focus()}
        />
        <PasswordField
          ref={passwordField}
          placeholder={isNew ? 'Password (min 8 characters)' : 'Password'}
          shortPlaceholder="Password"
          isNew={isNew}
          editable={!busy}
          returnKeyType="done"
          onChangeText={(text) => (password.current = text)}
          onSubmitEditing={submit}
        />
        <FormError message={error} />
        <PrimaryButton title={title} onPress={submit} loading={busy} disabled={!network.isOnline} />
      </View>

      <View style={styles.or}>
        <View style={styles.line} />
        <Text style={styles.orText}>or</Text>
        <View style={styles.line} />
      </View>
      <View style={styles.form}>
        <ProviderButton provider="Google" {...provider} onPress={() => continueWith(googleSignIn)} />
        {hasApple && (
          <ProviderButton provider="Apple" {...provider} onPress={() => continueWith(appleSignIn)} />
        )}
      </View>

      <Legal />
      <View style={styles.links}>
        <Pressable
          role="button"
          hitSlop={12}
          onPress={() => {
            setIsNew(!isNew)
            clearError()
          }}
        >
          <Text style={styles.link}>
            {isNew ? 'Already have an account? ' : "Don't have an account? "}
            <Text style={styles.highlight}>{isNew ? 'Log in' : 'Sign up'}</Text>
          </Text>
        </Pressable>
        {!isNew && (
          <Pressable role="button" hitSlop={12} onPress={() => pushOnce('/reset-password')}>
            <Text style={styles.link}>Forgot password?</Text>
          </Pressable>
        )}
      </View>
    </ScrollPage>
  )
}

/** Left out in a build that has no such pages. */
function Legal() {
  const styles = useStyles()
  if (!TERMS_URL || !PRIVACY_URL) return null
  const link = (label: string, url: string) => (
    <Text role="link" onPress={() => openPage(url)} style={styles.highlight}>
      {label}
    </Text>
  )
  return (
    <Text style={styles.legal}>
      By continuing, you agree to the {link('Terms', TERMS_URL)} and {link('Privacy Policy', PRIVACY_URL)}.
    </Text>
  )
}

/** A page of another tab that asked to sign in is what one comes back to. */
function useBackToAskingPage(close: () => void): void {
  const tabs = useTabsNavigation()
  const tab = openedFromTab(useRoute().key)
  const goBack = () => {
    close()
    if (tab) showTab(tabs, tab)
  }
  useBackButton(() => afterBackPress(goBack), tab !== undefined)
}

const useStyles = makeStyles((palette) => ({
  brand: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingVertical: 8,
  },
  logo: { width: 40, height: 40 },
  name: { fontSize: 26, fontWeight: '700', color: palette.text },
  offline: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  offlineText: { flexShrink: 1, fontSize: 13, lineHeight: 18, color: palette.textSecondary },
  benefits: { gap: 10 },
  benefit: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  benefitText: { flex: 1, fontSize: 14, lineHeight: 19, color: palette.textSecondary },
  form: { gap: 12 },
  or: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  line: { flex: 1, height: 1, backgroundColor: palette.divider },
  orText: { fontSize: 13, color: palette.textMuted },
  legal: { fontSize: 12, lineHeight: 17, textAlign: 'center', color: palette.textMuted },
  links: { alignItems: 'center', gap: 20, paddingTop: 4 },
  link: { fontSize: 14, color: palette.textSecondary },
  highlight: { fontWeight: '600', color: palette.accentText },
}))
