import { useRef } from 'react'
import { askAccount, currentSession } from '@/lib/server/account'
import { getStoredRefreshToken } from '@/lib/server/session'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { FormError } from './FormParts'
import { checkNewPassword, NewPasswordFields } from './NewPasswordFields'
import { PasswordField } from './PasswordField'
import { demand, useSubmission } from './use-submission'
import { useClosePage } from './use-close-page'
import { useSignedIn } from './use-signed-in'

export function ChangePasswordScreen() {
  useSignedIn()
  const close = useClosePage()
  const current = useRef('')
  const next = useRef({ password: '', again: '' })
  const { busy, error, attempt } = useSubmission()

  const submit = () =>
    attempt(async () => {
      const currentPassword = current.current
      const newPassword = next.current.password
      demand(currentPassword, 'Current password is required')
      checkNewPassword(next.current, 'New password')
      await askAccount('/api/auth/change-password', {
        session: currentSession(),
        // the session with this token is the one that stays
        body: async () => ({ currentPassword, newPassword, refreshToken: await getStoredRefreshToken() }),
        refusal: 'Failed to change password',
      })
      close()
    })

  return (
    <ScrollPage title="Change Password">
      <PasswordField placeholder="Current password" onChangeText={(text) => (current.current = text)} />
      <NewPasswordFields
        onChange={(typed) => Object.assign(next.current, typed)}
        confirmLabel="Confirm new password"
        onSubmit={submit}
      />
      <FormError message={error} />
      <PrimaryButton title="Change Password" onPress={submit} loading={busy} />
    </ScrollPage>
  )
}
