import { router } from 'expo-router'
import { useRef } from 'react'
import { Text } from 'react-native'
import { askAccount } from '@/lib/server/account'
import { refreshUser } from '@/lib/server/auth'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { FormError } from './FormParts'
import { PasswordField } from './PasswordField'
import { demand, useAttempt } from './use-attempt'
import { useSignedIn } from './use-signed-in'

export function SetPasswordScreen() {
  const styles = useStyles()
  useSignedIn()
  const typed = useRef({ password: '', again: '' })
  const { busy, error, attempt } = useAttempt()

  const submit = () =>
    attempt(async () => {
      const { password, again } = typed.current
      demand(password, 'Password is required')
      demand(password.length >= 8, 'Password must be at least 8 characters')
      demand(password === again, 'Passwords do not match')
      const body = { newPassword: password }
      await askAccount('/api/auth/set-password', { body, refusal: 'Failed to set password' })
      await refreshUser()
      router.back()
    })

  return (
    <ScrollPage title="Set Password">
      <Text style={styles.hint}>
        Your account currently uses Google or Apple sign-in. Set a password to add another way to log in.
      </Text>
      <PasswordField
        placeholder="New password (min 8 characters)"
        shortPlaceholder="New password"
        autoComplete="new-password"
        textContentType="newPassword"
        onChangeText={(text) => (typed.current.password = text)}
      />
      <PasswordField
        placeholder="Confirm password"
        autoComplete="new-password"
        textContentType="newPassword"
        returnKeyType="done"
        onChangeText={(text) => (typed.current.again = text)}
        onSubmitEditing={submit}
      />
      <FormError message={error} />
      <PrimaryButton title="Set Password" onPress={submit} loading={busy} />
    </ScrollPage>
  )
}

const useStyles = makeStyles((palette) => ({
  hint: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
}))
