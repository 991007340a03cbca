import { useRef } from 'react'
import { Text, View } from 'react-native'
import { showAlert } from '@/lib/alerts'
import { errorMessage } from '@/lib/dev-log'
import type { AuthUser } from '@/lib/server/auth'
import { erase } from '@/lib/server/erase'
import { currentSession } from '@/lib/server/tokens'
import { useTheme } from '@/lib/theme/theme'
import { Card } from '@/ui/Card'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { FormField } from './FormField'
import { FormError } from './FormParts'
import { PasswordField } from './PasswordField'
import { demand, useSubmission } from './use-submission'

type Props = {
  user: AuthUser | null
  title: string
  warning: string
  warningIcon: IconName
  losses: string[]
  /** What stays, in the app or on the server. */
  remark: string
  remarkIcon: IconName
  button: string
  /** Typed in place of a password by those who have none. */
  word: string
  /** Nothing is left to come back to. */
  isFinal?: boolean
  what: 'progress' | 'account'
  /** Does here what the server has done. */
  clearDevice: (session: number) => Promise<void>
}

/** A page that can't be undone: what will be lost, and the proof that it's the user who wants it. */
export function ErasePage({ user, title, button, word, isFinal = false, ...props }: Props) {
  const { what, clearDevice, ...info } = props
  const palette = useTheme()
  const styles = useStyles()
  const typed = useRef({ password: '', word: '' })
  const { busy, error, attempt } = useSubmission()

  const submit = () => {
    const session = currentSession()
    return attempt(async () => {
      const { password } = typed.current
      if (user?.hasPassword) demand(password, 'Password required')
      else demand(typed.current.word.trim().toUpperCase() === word, `Type "${word}" to confirm`)
      try {
        await erase(what, user?.hasPassword ? password : null, clearDevice)
      } catch (error) {
        if (session === currentSession()) throw error
        // this page has gone with its user
        showAlert(title, errorMessage(error))
      }
    })
  }

  return (
    <ScrollPage title={title}>
      <View style={styles.warningRow}>
        <Icon name={info.warningIcon} size={22} color={isFinal ? palette.danger : palette.warningDeep} />
        <Text role="heading" aria-level={2} style={[styles.warning, isFinal && styles.danger]}>
          {info.warning}
        </Text>
      </View>
      <Card style={styles.losses}>
        {info.losses.map((loss) => (
          <View key={loss} style={styles.loss}>
            <Text aria-hidden style={styles.text}>
              •
            </Text>
            <Text style={[styles.text, styles.lossText]}>{loss}</Text>
          </View>
        ))}
      </Card>
      <Card style={styles.remark}>
        <Icon name={info.remarkIcon} size={18} color={palette.textMuted} />
        <Text style={[styles.text, styles.remarkText]}>{info.remark}</Text>
      </Card>

      {user?.hasPassword ? (
        <>
          <Text style={styles.label}>Enter your password to confirm:</Text>
          <PasswordField placeholder="Password" onChangeText={(text) => (typed.current.password = text)} />
        </>
      ) : (
        <>
          <Text style={styles.label}>
            Type <Text style={[styles.word, isFinal && styles.danger]}>{word}</Text> to confirm:
          </Text>
          <FormField
            placeholder={`Type ${word}`}
            autoCapitalize="characters"
            autoCorrect={false}
            onChangeText={(text) => (typed.current.word = text)}
          />
        </>
      )}
      <FormError message={error} />
      <PrimaryButton
        tone="danger"
        title={button}
        loading={busy}
        onPress={submit}
        style={isFinal ? styles.finalButton : styles.button}
      />
    </ScrollPage>
  )
}

const useStyles = makeStyles((palette) => ({
  warningRow: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  warning: { flex: 1, fontSize: 16, fontWeight: '600', color: palette.warningDeep },
  danger: { color: palette.danger },
  losses: { gap: 8 },
  loss: { flexDirection: 'row', gap: 8 },
  lossText: { flex: 1 },
  text: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  remark: { flexDirection: 'row', gap: 10 },
  remarkText: { flex: 1 },
  label: { marginTop: 8, fontSize: 14, color: palette.text },
  word: { fontWeight: '700' },
  button: { borderColor: palette.tint('danger', 0.3) },
  finalButton: { borderColor: palette.tint('danger', 0.5) },
}))
