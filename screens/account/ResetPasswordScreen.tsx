import { router } from 'expo-router'
import { useRef, useState } from 'react'
import { askAccount, currentSession } from '@/lib/server/account'
import { isValidEmail } from '@/lib/server/email'
import { useNetwork } from '@/lib/server/network'
import { NetworkBanner } from '@/ui/NetworkBanner'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { CodeField, EmailField, isWholeCode } from './FormField'
import { FormError, FormIntro } from './FormParts'
import { PasswordField } from './PasswordField'
import { useSubmission } from './use-submission'

export function ResetPasswordScreen() {
  const network = useNetwork()
  const [stage, setStage] = useState<'email' | 'code' | 'done'>('email')
  const [typed, setTyped] = useState('')
  const [code, setCode] = useState('')
  const newPassword = useRef('')
  const { busy, error, attempt } = useSubmission()
  const email = typed.trim()
  const canSend = network.isOnline && isValidEmail(email)
  const canReset = network.isOnline && isWholeCode(code)

  const send = () =>
    attempt(async () => {
      await askAccount('/api/auth/forgot-password', {
        session: currentSession(),
        body: { email },
        refusal: 'Failed to send reset code',
      })
      setStage('code')
    })
  const reset = () =>
    attempt(async () => {
      const body = { email, code, newPassword: newPassword.current }
      await askAccount('/api/auth/reset-password', {
        session: currentSession(),
        body,
        refusal: 'Failed to reset password',
      })
      setStage('done')
    })

  return (
    <ScrollPage title="Reset Password">
      <NetworkBanner network={network} />
      {stage === 'email' && (
        <>
          <FormIntro emoji="🔑" title="Forgot password?">
            Enter the email you signed up with. If an account exists, we&apos;ll send a reset code.
          </FormIntro>
          <EmailField
            value={typed}
            onChangeText={setTyped}
            returnKeyType="done"
            onSubmitEditing={() => canSend && send()}
          />
          <FormError message={error} />
          <PrimaryButton title="Send Reset Code" onPress={send} loading={busy} disabled={!canSend} />
        </>
      )}
      {stage === 'code' && (
        <>
          <FormIntro emoji="📧" title="Check your email">
            If an account exists for {email}, we sent a 6-digit code. Check your inbox and spam folder.
          </FormIntro>
          <CodeField value={code} onChange={setCode} onSubmit={() => canReset && reset()} />
          <PasswordField
            placeholder="New password (min 8 characters)"
            shortPlaceholder="New password"
            isNew
            returnKeyType="done"
            onChangeText={(text) => (newPassword.current = text)}
            onSubmitEditing={() => canReset && reset()}
          />
          <FormError message={error} />
          <PrimaryButton title="Reset Password" onPress={reset} loading={busy} disabled={!canReset} />
        </>
      )}
      {stage === 'done' && (
        <>
          <FormIntro emoji="✅" title="Password reset!">
            You can now log in with your new password
          </FormIntro>
          <PrimaryButton title="Back to Log In" onPress={() => router.back()} />
        </>
      )}
    </ScrollPage>
  )
}
