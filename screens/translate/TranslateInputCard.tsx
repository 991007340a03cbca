import { ActivityIndicator, Pressable, Text, TextInput, View, type TextStyle } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { useFontScale } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

/** The longest text that the server takes. */
export const MAX_INPUT_LENGTH = 2000
const NEARLY_FULL = 1600

type Props = {
  value: string
  onChangeText: (text: string) => void
  onClear: () => void
  clearLabel?: string
  onTranslate: () => void
  /** What it would translate is on screen already. */
  busy: boolean
  /** Missing where photos can't be read. */
  onCamera?: () => void
  cameraBusy?: boolean
}

/** The box for what is to be translated. */
export function TranslateInputCard({ value, onClear, clearLabel = 'Clear input', ...props }: Props) {
  const { onChangeText, onTranslate, busy, onCamera, cameraBusy = false } = props
  const palette = useTheme()
  const styles = useStyles()
  const { s } = useFontScale()
  const { length } = value
  const disabled = busy || value.trim() === '' || length > MAX_INPUT_LENGTH
  return (
    <View style={styles.card}>
      <TextInput
        multiline
        aria-label="Text to translate"
        value={value}
        onChangeText={onChangeText}
        placeholder="Type or paste anything to translate..."
        placeholderTextColor={palette.textMuted}
        selectionColor={palette.accent}
        keyboardAppearance={palette.scheme}
        autoCorrect={false}
        allowFontScaling={false}
        textAlignVertical="top"
        style={[styles.box, { fontSize: s(17), lineHeight: s(25) }, growsInBrowsers]}
      />
      {value !== '' && (
        <Pressable
          role="button"
          aria-label={clearLabel}
          hitSlop={8}
          onPress={onClear}
          style={({ pressed }) => [styles.clear, pressed && styles.pressed]}
        >
          <Icon name="close" size={18} color={palette.textMuted} />
        </Pressable>
      )}
      <View style={styles.footer}>
        <Text
          style={[
            styles.counter,
            length > NEARLY_FULL && styles.nearlyFull,
            length > MAX_INPUT_LENGTH && styles.tooLong,
          ]}
        >
          {length.toLocaleString('en-US')} / {MAX_INPUT_LENGTH.toLocaleString('en-US')}
        </Text>
        <View style={styles.buttons}>
          {onCamera && (
            <Pressable
              role="button"
              aria-label="Scan a photo"
              aria-busy={cameraBusy}
              hitSlop={8}
              onPress={cameraBusy ? undefined : onCamera}
              style={({ pressed }) => [styles.camera, pressed && styles.pressed]}
            >
              {cameraBusy ? (
                <ActivityIndicator size="small" color={palette.textMuted} />
              ) : (
                <Icon name="camera-outline" size={22} color={palette.textSecondary} />
              )}
            </Pressable>
          )}
          <Pressable
            role="button"
            disabled={disabled}
            onPress={onTranslate}
            style={({ pressed }) => [
              styles.translate,
              disabled && styles.disabled,
              pressed && styles.pressed,
            ]}
          >
            <Text style={styles.translateText}>Translate</Text>
          </Pressable>
        </View>
      </View>
    </View>
  )
}

/** Phones let a text box grow with its text by themselves. */
const growsInBrowsers = { fieldSizing: 'content' } as TextStyle

const useStyles = makeStyles((palette) => ({
  card: {
    borderWidth: 1,
    borderRadius: 14,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  box: {
    minHeight: 110,
    maxHeight: 200,
    paddingTop: 14,
    paddingBottom: 8,
    paddingLeft: 14,
    paddingRight: 46,
    borderTopLeftRadius: 13,
    borderTopRightRadius: 13,
    color: palette.text,
  },
  clear: {
    position: 'absolute',
    top: 10,
    right: 10,
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: palette.tint('neutral', 0.15),
  },
  footer: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    gap: 12,
    padding: 10,
    paddingLeft: 14,
  },
  counter: { fontSize: 12, fontVariant: ['tabular-nums'], color: palette.textFaint },
  nearlyFull: { color: palette.warning },
  tooLong: { color: palette.dangerLight },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  camera: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  translate: {
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: palette.tint('accent', 0.4),
    backgroundColor: palette.tint('accent', 0.2),
  },
  translateText: { fontSize: 15, fontWeight: '600', color: palette.accentText },
  disabled: { opacity: 0.4 },
  pressed: { opacity: 0.7 },
}))
