import { useEffect, useEffectEvent, useId, useRef, type ReactNode } from 'react'
import { View } from 'react-native'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { CenteredModal, type CenteredModalHandle } from './CenteredModal'

type Props = {
  title: string
  /** What can't be undone. */
  action: string
  /** The dialog has gone. */
  onClose: (confirmed: boolean) => void
  children: ReactNode
}

/** Asks before something is removed. Unlike `showConfirm` it can stand over a sheet, as a part of it. */
export function ConfirmDialog({ title, action, onClose, children }: Props) {
  const styles = useStyles()
  const textId = useId()
  const dialog = useRef<CenteredModalHandle>(null)
  const confirmed = useRef(false)
  const close = () => dialog.current?.close()
  const finish = () => {
    const isSure = confirmed.current
    confirmed.current = false
    onClose(isSure)
  }
  // What was confirmed happens, also when the page is left before the dialog has gone
  const leave = useEffectEvent(() => confirmed.current && finish())
  useEffect(() => () => void leave(), [])
  return (
    <CenteredModal ref={dialog} visible label={title} describedBy={textId} onClose={finish}>
      <ScaledText role="heading" aria-level={2} style={styles.title}>
        {title}
      </ScaledText>
      <View id={textId}>{children}</View>
      <View style={styles.buttons}>
        <PrimaryButton title="Cancel" tone="plain" size="small" onPress={close} style={styles.button} />
        <PrimaryButton
          title={action}
          tone="danger"
          size="small"
          onPress={() => {
            confirmed.current = true
            close()
          }}
          style={styles.button}
        />
      </View>
    </CenteredModal>
  )
}

const useStyles = makeStyles((palette) => ({
  title: { marginBottom: 10, fontSize: 17, lineHeight: 23, fontWeight: '600', color: palette.text },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 20 },
  button: { flex: 1 },
}))
