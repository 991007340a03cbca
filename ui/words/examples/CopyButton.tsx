import { Pressable } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { FingerRoom, fingerSlop } from '@/ui/FingerRoom'
import { Icon } from '@/ui/Icon'
import { useCopy } from '@/ui/use-copy'

const SIZE = 18
const SLOP = fingerSlop(SIZE, 6)

/** Puts a text on the clipboard and says so for a moment. */
export function CopyButton({ text, label = 'Copy' }: { text: string; label?: string }) {
  const palette = useTheme()
  const { copied, copy } = useCopy(text)
  return (
    <Pressable
      role="button"
      aria-label={copied ? 'Copied' : label}
      hitSlop={SLOP}
      onPress={copy}
      style={({ pressed }) => pressed && { opacity: 0.6 }}
    >
      <FingerRoom slop={SLOP} />
      <Icon
        name={copied ? 'checkmark' : 'copy-outline'}
        size={SIZE}
        color={copied ? palette.accent : palette.textMuted}
      />
    </Pressable>
  )
}
