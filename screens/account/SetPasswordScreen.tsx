import { useRef } from 'react'
import { Text } from 'react-native'
import { askAccount, currentSession } from '@/lib/server/account'
import { refreshUser } from '@/lib/server/auth'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { FormError } from './FormParts'
import { checkNewPassword, NewPasswordFields } from './NewPasswordFields'
import { useSubmission } from './use-submission'
import { useClosePage } from './use-close-page'
import { useSignedIn } from './use-signed-in'

export function SetPasswordScreen() {
  const styles = useStyles()
  useSignedIn()
  const close = useClosePage()
  const next = useRef({ password: '', again: '' })
  const { busy, error, attempt } = useSubmission()

  const submit = () =>
    attempt(async () => {
      checkNewPassword(next.current, 'Password')
      const body = { newPassword: next.current.password }
      await askAccount('/api/auth/set-password', {
        session: currentSession(),
        body,
        refusal: 'Failed to set password',
      })
      await refreshUser()
      close()
    })

  return (
    <ScrollPage title="Set Password">
      <Text style={styles.hint}>
        Your account currently uses Google or Apple sign-in. Set a password to add another way to log in.
      </Text>
      <NewPasswordFields
        onChange={(typed) => Object.assign(next.current, typed)}
        confirmLabel="Confirm password"
        onSubmit={submit}
      />
      <FormError message={error} />
      <PrimaryButton title="Set Password" onPress={submit} loading={busy} />
    </ScrollPage>
  )
}

const useStyles = makeStyles((palette) => ({
  hint: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
}))
