import { useRef } from 'react'
import { ActivityIndicator, Pressable, View, type StyleProp, type ViewStyle } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { labelWithValue } from '@/platform/spoken-state'
import { useBubble } from '@/ui/BubbleLayer'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { useAudioItem, type AudioItem } from './use-audio-item'

/** Tells apart the buttons that stand on one page. */
const SPOKEN_KINDS = { word: 'word', example: 'example', clip: 'sentence', tts: undefined }

type Props = AudioItem & {
  /** Of the icon and the button around it. */
  size?: number
  style?: StyleProp<ViewStyle>
}

/** Plays a word or text, and stops it again. */
export function AudioButton(props: Props) {
  return <ItemButton key={`${props.type}:${props.text}`} {...props} />
}

function ItemButton({ size = 20, style, ...item }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const anchor = useRef<View>(null)
  const { status, byPhone, enabled, locked, needsConnection, press } = useAudioItem(item, useBubble(anchor))
  const loading = status === 'loading'

  const color = () => {
    if (locked) return palette.iconDisabled
    if (status === 'playing') return palette.accent
    if (status === 'error') return palette.danger
    return enabled ? palette.textMuted : palette.iconDisabled
  }
  const label = () => {
    if (status === 'playing') return 'Stop audio'
    return needsConnection ? 'Audio needs a connection' : 'Play audio'
  }

  return (
    <View ref={anchor} style={style}>
      <Pressable
        role="button"
        {...labelWithValue(label(), status === 'playing' ? undefined : SPOKEN_KINDS[item.type])}
        aria-busy={loading}
        disabled={locked}
        onPress={() => void (loading || press())}
        hitSlop={16}
        style={({ pressed }) => [styles.button, { width: size, height: size }, pressed && styles.pressed]}
      >
        <View style={loading && styles.hidden}>
          <Icon
            name={status === 'error' ? 'alert-circle-outline' : 'volume-medium-outline'}
            size={size}
            color={color()}
          />
        </View>
        {loading && (
          <ActivityIndicator size={Math.min(size, 16)} color={palette.textSecondary} style={styles.spinner} />
        )}
      </Pressable>
      {status === 'playing' && byPhone && (
        <Badge
          icon="phone-portrait-outline"
          buttonSize={size}
          color={palette.accent}
          border={palette.accent}
        />
      )}
      {needsConnection && (
        <Badge
          icon="cloud-offline-outline"
          buttonSize={size}
          minIconSize={8}
          color={palette.textMuted}
          border={palette.textFaint}
        />
      )}
    </View>
  )
}

type BadgeProps = { icon: IconName; buttonSize: number; minIconSize?: number; color: string; border: string }

/** A mark over the button's upper right corner. */
function Badge({ icon, buttonSize, minIconSize = 0, color, border }: BadgeProps) {
  const styles = useStyles()
  const diameter = Math.max(12, Math.round(buttonSize * 0.62))
  return (
    <View
      style={[
        styles.badge,
        {
          top: -Math.round(buttonSize * 0.25),
          right: -Math.round(buttonSize * 0.3),
          width: diameter,
          height: diameter,
          borderRadius: diameter / 2,
          borderColor: border,
        },
      ]}
    >
      <Icon name={icon} size={Math.max(minIconSize, Math.round(diameter * 0.62))} color={color} />
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  button: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  hidden: { opacity: 0 },
  spinner: { position: 'absolute' },
  badge: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    backgroundColor: palette.bg,
    pointerEvents: 'none',
  },
}))
