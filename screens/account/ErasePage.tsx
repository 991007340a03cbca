import { useRef } from 'react'
import { Text, View } from 'react-native'
import { AccountError, askAccount } from '@/lib/server/account'
import type { AuthUser } from '@/lib/server/auth'
import { useTheme } from '@/lib/theme/theme'
import { Card } from '@/ui/Card'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { FormField } from './FormField'
import { FormError } from './FormParts'
import { PasswordField } from './PasswordField'
import { demand, useAttempt } from './use-attempt'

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
  request: { method: 'POST' | 'DELETE'; path: string }
  /** How an error ends: "Progress was not cleared." */
  nothingDone: string
  /** The server has done its part. */
  onErased: () => Promise<void>
}

/** A page that can't be undone: what will be lost, and the proof that it's the user who wants it. */
export function ErasePage({ user, title, button, word, request, nothingDone, onErased, ...info }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const typed = useRef({ password: '', word: '' })
  const { busy, error, attempt } = useAttempt()

  const erase = () =>
    attempt(async () => {
      const refusal = `Server error. ${nothingDone}`
      const { password } = typed.current
      if (user?.hasPassword) {
        demand(password, 'Password required')
        await checkPassword(password, refusal)
      } else {
        demand(typed.current.word.trim().toUpperCase() === word, `Type "${word}" to confirm`)
      }
      const body = user?.hasPassword ? { password } : {}
      await askAccount(request.path, { method: request.method, body, refusal }).catch(
        (thrown: AccountError) => {
          throw thrown.status === undefined ? new Error(`Network error. ${nothingDone}`) : thrown
        },
      )
      await onErased()
    })

  return (
    <ScrollPage title={title}>
      <View style={styles.warningRow}>
        <Icon name={info.warningIcon} size={22} color={palette.danger} />
        <Text role="heading" style={styles.warning}>
          {info.warning}
        </Text>
      </View>
      <Card style={styles.losses}>
        {info.losses.map((loss) => (
          <Text key={loss} style={styles.text}>
            • {loss}
          </Text>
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
            Type <Text style={styles.word}>{word}</Text> to confirm:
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
      <PrimaryButton tone="danger" title={button} loading={busy} onPress={erase} />
    </ScrollPage>
  )
}

/** Asked first, so that a slip never gets near what can't be undone. */
async function checkPassword(password: string, refusal: string): Promise<void> {
  try {
    await askAccount('/api/auth/verify-password', { body: { password }, refusal })
  } catch (error) {
    const isWrong = [400, 401, 403].includes((error as AccountError).status ?? 0)
    throw isWrong ? new Error('Incorrect password') : error
  }
}

const useStyles = makeStyles((palette) => ({
  warningRow: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  warning: { flex: 1, fontSize: 16, fontWeight: '600', color: palette.danger },
  losses: { gap: 8 },
  text: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  remark: { flexDirection: 'row', gap: 10 },
  remarkText: { flex: 1 },
  label: { marginTop: 8, fontSize: 14, color: palette.text },
  word: { fontWeight: '700', color: palette.danger },
}))
