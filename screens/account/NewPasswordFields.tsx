import { PasswordField } from './PasswordField'
import { demand } from './use-submission'

export type NewPassword = { password: string; again: string }

type Props = {
  onChange: (typed: Partial<NewPassword>) => void
  /** What the second field is called. */
  confirmLabel: string
  onSubmit: () => void
}

/** A new password, typed twice. */
export function NewPasswordFields({ onChange, confirmLabel, onSubmit }: Props) {
  return (
    <>
      <PasswordField
        isNew
        placeholder="New password (min 8 characters)"
        shortPlaceholder="New password"
        onChangeText={(text) => onChange({ password: text })}
      />
      <PasswordField
        isNew
        placeholder={confirmLabel}
        returnKeyType="done"
        onChangeText={(text) => onChange({ again: text })}
        onSubmitEditing={onSubmit}
      />
    </>
  )
}

/** `name` begins the sentence: "Password", "New password". */
export function checkNewPassword({ password, again }: NewPassword, name: string): void {
  demand(password, `${name} is required`)
  demand(password.length >= 8, `${name} must be at least 8 characters`)
  demand(password === again, 'Passwords do not match')
}
