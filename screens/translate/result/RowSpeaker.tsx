import { useMemo } from 'react'
import { ActivityIndicator, Pressable } from 'react-native'
import { splitForTts, TTS_MAX_CHARS } from '@/lib/audio/speech-sequence'
import { hasCjk } from '@/lib/translation/result'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { AudioButton } from '@/ui/words/AudioButton'
import { useSpeechSequence } from './use-speech-sequence'

const SIZE = 18

type Props = { zh: string; soundId: string; disabled: boolean }

/** Reads a line aloud, however long it is. */
export function RowSpeaker({ zh, ...props }: Props) {
  if (!hasCjk(zh)) return null
  if (zh.length > TTS_MAX_CHARS) return <LongTextSpeaker zh={zh} {...props} />
  return <AudioButton type="tts" text={zh} size={SIZE} disabled={props.disabled} />
}

function LongTextSpeaker({ zh, ...props }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const pieces = useMemo(() => splitForTts(zh), [zh])
  const { isActive, isLoading, isLocked, press } = useSpeechSequence({ pieces, ...props })
  const color = isLocked ? palette.iconDisabled : isActive ? palette.accent : palette.textMuted
  return (
    <Pressable
      role="button"
      aria-label={isActive ? 'Stop audio' : 'Play audio'}
      aria-busy={isLoading}
      disabled={isLocked}
      hitSlop={8}
      onPress={isLoading ? undefined : press}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      {isLoading ? (
        <ActivityIndicator size={16} color={palette.textSecondary} />
      ) : (
        <Icon name="volume-medium-outline" size={SIZE} color={color} />
      )}
    </Pressable>
  )
}

const useStyles = makeStyles(() => ({
  button: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
}))
