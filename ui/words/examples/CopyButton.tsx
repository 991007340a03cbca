import { Pressable } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { useCopy } from '@/ui/use-copy'

/** Puts a text on the clipboard and says so for a moment. */
export function CopyButton({ text, label = 'Copy' }: { text: string; label?: string }) {
  const palette = useTheme()
  const { copied, copy } = useCopy(text)
  return (
    <Pressable
      role="button"
      aria-label={copied ? 'Copied' : label}
      hitSlop={8}
      onPress={copy}
      style={({ pressed }) => pressed && { opacity: 0.6 }}
    >
      <Icon
        name={copied ? 'checkmark' : 'copy-outline'}
        size={18}
        color={copied ? palette.accent : palette.textMuted}
      />
    </Pressable>
  )
}
