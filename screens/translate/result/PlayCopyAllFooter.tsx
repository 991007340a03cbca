import type { ReactNode } from 'react'
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { useCopy } from '@/ui/use-copy'
import { useSpeechSequence, type SpeechSequence } from './use-speech-sequence'

/** Reads a whole translation aloud, or copies it. */
export function PlayCopyAllFooter({ copyText, ...sequence }: SpeechSequence & { copyText: string }) {
  const palette = useTheme()
  const styles = useStyles()
  const { copied, copy } = useCopy(copyText)
  return (
    <View style={styles.footer}>
      {sequence.pieces.length > 0 && <PlayAll {...sequence} />}
      <FooterButton
        label={copied ? 'Copied' : 'Copy all'}
        text={copied ? 'Copied' : 'Copy all'}
        isLit={copied}
        onPress={copy}
        icon={
          <Icon
            name={copied ? 'checkmark' : 'copy-outline'}
            size={16}
            color={copied ? palette.accentText : palette.textSecondary}
          />
        }
      />
    </View>
  )
}

function PlayAll(sequence: SpeechSequence) {
  const palette = useTheme()
  const { isActive, isLoading, isLocked, press } = useSpeechSequence(sequence)
  const color = isActive ? palette.accentText : palette.textSecondary
  return (
    <FooterButton
      label={isActive ? 'Stop playing' : 'Play all'}
      text="Play all"
      isLit={isActive}
      isLocked={isLocked}
      isBusy={isLoading}
      onPress={press}
      icon={
        isLoading ? (
          <ActivityIndicator size={16} color={color} />
        ) : (
          <Icon name="volume-medium-outline" size={16} color={color} />
        )
      }
    />
  )
}

type ButtonProps = {
  label: string
  text: string
  icon: ReactNode
  isLit: boolean
  isLocked?: boolean
  isBusy?: boolean
  onPress: () => void
}

function FooterButton({ label, text, icon, isLit, isLocked = false, isBusy = false, onPress }: ButtonProps) {
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={isBusy}
      disabled={isLocked}
      onPress={isBusy ? undefined : onPress}
      style={({ pressed }) => [styles.button, isLocked && styles.locked, pressed && styles.pressed]}
    >
      {icon}
      <Text style={[styles.text, isLit && styles.lit]}>{text}</Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  footer: { flexDirection: 'row', gap: 20, borderTopWidth: 1, borderTopColor: palette.divider },
  button: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  locked: { opacity: 0.45 },
  pressed: { opacity: 0.6 },
  text: { fontSize: 14, fontWeight: '500', color: palette.textSecondary },
  lit: { color: palette.accentText },
}))
