import { useId, useRef, useState } from 'react'
import { ScrollView, View, type TextInput } from 'react-native'
import { settleAlert, useCurrentAlert, type AlertRequest } from '@/lib/alerts'
import { CenteredModal, type CenteredModalHandle } from './CenteredModal'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { TextField } from '@/ui/TextField'

/** Shows what the app wants to tell or ask, one dialog after the other. Stands once, above all screens. */
export function AppAlertProvider() {
  const request = useCurrentAlert()
  return request && <AlertDialog key={request.id} request={request} />
}

function AlertDialog({ request }: { request: AlertRequest }) {
  const { title, message, mode, confirmLabel, destructive } = request
  const styles = useStyles()
  const messageId = useId()
  const dialog = useRef<CenteredModalHandle>(null)
  const field = useRef<TextInput>(null)
  const answer = useRef<true | string | null>(null)
  const [typed, setTyped] = useState('')

  const close = () => dialog.current?.close()
  const accept = () => {
    if (mode === 'confirm') answer.current = true
    if (mode === 'prompt') answer.current = typed
    close()
  }
  const mainLabel = { alert: 'OK', confirm: confirmLabel ?? 'Yes', prompt: 'Confirm' }[mode]
  return (
    <CenteredModal
      ref={dialog}
      visible
      label={title || message}
      describedBy={title && message ? messageId : undefined}
      keyboardAvoiding={mode === 'prompt'}
      onShown={() => field.current?.focus()}
      onClose={() => settleAlert(request, answer.current)}
    >
      {!!title && (
        <ScaledText role="heading" aria-level={2} style={styles.title}>
          {title}
        </ScaledText>
      )}
      {!!message && (
        <ScrollView style={styles.scroller} alwaysBounceVertical={false}>
          <ScaledText id={messageId} style={styles.message}>
            {message}
          </ScaledText>
        </ScrollView>
      )}
      {mode === 'prompt' && (
        <TextField
          ref={field}
          secureTextEntry
          autoCapitalize="none"
          autoCorrect={false}
          placeholder="Enter password"
          aria-label="Enter password"
          value={typed}
          onChangeText={setTyped}
          onSubmitEditing={() => typed && accept()}
          style={styles.field}
        />
      )}
      <View style={styles.buttons}>
        {mode !== 'alert' && (
          <PrimaryButton title="Cancel" tone="plain" size="small" onPress={close} style={styles.button} />
        )}
        <PrimaryButton
          title={mainLabel}
          tone={destructive ? 'danger' : 'accent'}
          size="small"
          disabled={mode === 'prompt' && !typed}
          onPress={accept}
          style={styles.button}
        />
      </View>
    </CenteredModal>
  )
}

const useStyles = makeStyles((palette) => ({
  title: { marginBottom: 8, fontSize: 17, lineHeight: 23, fontWeight: '600', color: palette.text },
  scroller: { flexGrow: 0, flexShrink: 1 },
  message: { fontSize: 15, lineHeight: 21, color: palette.textSecondary },
  field: { marginTop: 16 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 20 },
  button: { flex: 1 },
}))
