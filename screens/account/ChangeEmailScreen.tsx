import { router } from 'expo-router'
import { useRef, useState } from 'react'
import { Text } from 'react-native'
import { askAccount, currentSession } from '@/lib/server/account'
import { refreshUser } from '@/lib/server/auth'
import { isValidEmail } from '@/lib/server/email'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { CodeField, EmailField, isWholeCode } from './FormField'
import { FormError, FormIntro } from './FormParts'
import { PasswordField } from './PasswordField'
import { useSubmission } from './use-submission'
import { useSignedIn } from './use-signed-in'

export function ChangeEmailScreen() {
  const styles = useStyles()
  const user = useSignedIn()
  const [stage, setStage] = useState<'form' | 'code' | 'done'>('form')
  const [typed, setTyped] = useState('')
  const [code, setCode] = useState('')
  const password = useRef('')
  const { busy, error, attempt } = useSubmission()
  const newEmail = typed.trim()

  const send = () =>
    attempt(async () => {
      const body = { newEmail, password: password.current || undefined }
      await askAccount('/api/auth/change-email/send', {
        session: currentSession(),
        body,
        refusal: 'Failed to send code',
      })
      setStage('code')
    })
  const verify = () =>
    attempt(async () => {
      await askAccount('/api/auth/change-email/verify', {
        session: currentSession(),
        body: { code },
        refusal: 'Verification failed',
      })
      await refreshUser()
      setStage('done')
    })

  return (
    <ScrollPage title="Change Email">
      {stage === 'form' && (
        <>
          {user?.email && (
            <Text style={styles.current}>
              Current email: <Text style={styles.address}>{user.email}</Text>
            </Text>
          )}
          <EmailField placeholder="New email address" value={typed} onChangeText={setTyped} />
          {user?.hasPassword && (
            <PasswordField
              placeholder="Current password"
              onChangeText={(text) => (password.current = text)}
            />
          )}
          <FormError message={error} />
          <PrimaryButton
            title="Send Verification Code"
            onPress={send}
            loading={busy}
            disabled={!isValidEmail(newEmail)}
          />
        </>
      )}
      {stage === 'code' && (
        <>
          <FormIntro emoji="📧" title="Check your email">
            We sent a 6-digit code to {newEmail}
          </FormIntro>
          <CodeField value={code} onChange={setCode} onSubmit={verify} />
          <FormError message={error} />
          <PrimaryButton title="Verify" onPress={verify} loading={busy} disabled={!isWholeCode(code)} />
        </>
      )}
      {stage === 'done' && (
        <>
          <FormIntro emoji="✅" title="Email changed!">
            Your email has been updated to {user?.email}
          </FormIntro>
          <PrimaryButton title="Done" onPress={() => router.back()} />
        </>
      )}
    </ScrollPage>
  )
}

const useStyles = makeStyles((palette) => ({
  current: { fontSize: 14, lineHeight: 20, color: palette.textMuted },
  address: { color: palette.text },
}))
