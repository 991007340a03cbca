import { router } from 'expo-router'
import { useRef } from 'react'
import { askAccount } from '@/lib/server/account'
import { getStoredRefreshToken } from '@/lib/server/session'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { FormError } from './FormParts'
import { PasswordField } from './PasswordField'
import { demand, useAttempt } from './use-attempt'
import { useSignedIn } from './use-signed-in'

export function ChangePasswordScreen() {
  useSignedIn()
  const typed = useRef({ current: '', next: '', again: '' })
  const { busy, error, attempt } = useAttempt()

  const submit = () =>
    attempt(async () => {
      const { current, next, again } = typed.current
      demand(current, 'Current password is required')
      demand(next, 'New password is required')
      demand(next.length >= 8, 'New password must be at least 8 characters')
      demand(next === again, 'Passwords do not match')
      await askAccount('/api/auth/change-password', {
        // the session with this token is the one that stays
        body: async () => ({
          currentPassword: current,
          newPassword: next,
          refreshToken: await getStoredRefreshToken(),
        }),
        refusal: 'Failed to change password',
      })
      router.back()
    })

  return (
    <ScrollPage title="Change Password">
      <PasswordField
        placeholder="Current password"
        autoComplete="current-password"
        textContentType="password"
        onChangeText={(text) => (typed.current.current = text)}
      />
      <PasswordField
        placeholder="New password (min 8 characters)"
        shortPlaceholder="New password"
        autoComplete="new-password"
        textContentType="newPassword"
        onChangeText={(text) => (typed.current.next = text)}
      />
      <PasswordField
        placeholder="Confirm new password"
        autoComplete="new-password"
        textContentType="newPassword"
        returnKeyType="done"
        onChangeText={(text) => (typed.current.again = text)}
        onSubmitEditing={submit}
      />
      <FormError message={error} />
      <PrimaryButton title="Change Password" onPress={submit} loading={busy} />
    </ScrollPage>
  )
}
