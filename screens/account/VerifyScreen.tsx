import { useState } from 'react'
import { ActivityIndicator, Pressable, Text } from 'react-native'
import { askAccount, currentSession, type AccountError } from '@/lib/server/account'
import { refreshUser } from '@/lib/server/auth'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { CodeField, isWholeCode } from './FormField'
import { FormError, FormIntro } from './FormParts'
import { useSubmission } from './use-submission'
import { useClosePage } from './use-close-page'
import { useSignedIn } from './use-signed-in'

export function VerifyScreen() {
  const styles = useStyles()
  const user = useSignedIn()
  const close = useClosePage()
  const [code, setCode] = useState('')
  const [sent, setSent] = useState(false)
  const verifying = useSubmission()
  const sending = useSubmission()

  const verify = () => {
    sending.clearError()
    return verifying.attempt(async () => {
      const body = { code }
      await askAccount('/api/auth/verify', {
        session: currentSession(),
        body,
        refusal: 'Verification failed',
        strange: 'Network error',
      })
      setCode('')
      await refreshUser()
      close()
    })
  }
  const resend = () => {
    verifying.clearError()
    setSent(false)
    return sending.attempt(async () => {
      const { alreadyVerified } = await askAccount<{ alreadyVerified: unknown }>('/api/auth/verify/send', {
        session: currentSession(),
        refusal: 'Failed to send code',
        strange: 'Network error',
      }).catch((thrown: AccountError) => {
        // that is an answer, too, whatever its status
        if (thrown.answer.alreadyVerified === true) return thrown.answer
        throw thrown
      })
      if (alreadyVerified !== true) return setSent(true)
      close()
      await refreshUser()
    })
  }

  return (
    <ScrollPage title="Verify Email">
      <FormIntro emoji="📧" title="Check your email">
        Enter the 6-digit code we sent to {user?.email}. Check your inbox and spam folder.
      </FormIntro>
      <CodeField value={code} onChange={setCode} onSubmit={verify} />
      <FormError message={verifying.error || sending.error} />
      <PrimaryButton title="Verify" onPress={verify} loading={verifying.busy} disabled={!isWholeCode(code)} />
      <ResendButton sending={sending.busy} sent={sent} onPress={resend} />
      <Pressable role="button" hitSlop={12} onPress={() => close()} style={styles.skip}>
        <Text style={styles.skipText}>Skip for now</Text>
      </Pressable>
    </ScrollPage>
  )
}

type ResendButtonProps = { sending: boolean; sent: boolean; onPress: () => void }

function ResendButton({ sending, sent, onPress }: ResendButtonProps) {
  const palette = useTheme()
  const styles = useStyles()
  const color = sent ? palette.successLight : palette.accentText
  return (
    <Pressable
      role="button"
      aria-busy={sending}
      onPress={sending ? undefined : onPress}
      style={({ pressed }) => [styles.resend, { borderColor: color }, pressed && styles.pressed]}
    >
      {sending ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <Icon name={sent ? 'checkmark' : 'refresh'} size={16} color={color} />
      )}
      <Text style={[styles.resendText, { color }]}>
        {sending ? 'Sending...' : sent ? 'Code sent! Check your email' : 'Resend code'}
      </Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  resend: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 46,
    borderRadius: 10,
    borderWidth: 1,
  },
  resendText: { fontSize: 14, fontWeight: '600' },
  pressed: { opacity: 0.7 },
  skip: { alignSelf: 'center', paddingVertical: 4 },
  skipText: { fontSize: 14, color: palette.textMuted },
}))
