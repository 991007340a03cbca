import * as Clipboard from 'expo-clipboard'
import { useEffect, useState } from 'react'
import { Pressable } from 'react-native'
import { devWarn } from '@/lib/dev-log'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'

const COPIED_MS = 1000

/** Puts a text on the clipboard and says so for a moment. */
export function CopyButton({ text }: { text: string }) {
  const palette = useTheme()
  const [copies, setCopies] = useState(0)
  const copied = copies > 0

  useEffect(() => {
    if (!copies) return
    const timer = setTimeout(() => setCopies(0), COPIED_MS)
    return () => clearTimeout(timer)
  }, [copies])

  const copy = async () => {
    try {
      await Clipboard.setStringAsync(text)
      setCopies((count) => count + 1)
    } catch (error) {
      devWarn('example copy failed', error)
    }
  }
  return (
    <Pressable
      role="button"
      aria-label={copied ? 'Copied' : 'Copy'}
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
