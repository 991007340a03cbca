import { useState, type Ref } from 'react'
import { Pressable, Text, View, type TextInput, type TextInputProps } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { useFontScale } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { FormField } from './FormField'

type Props = Pick<TextInputProps, 'onChangeText' | 'editable' | 'returnKeyType' | 'onSubmitEditing'> & {
  placeholder: string
  /** Asks for a password to be made up, not for the one that there is. */
  isNew?: boolean
  /** Shown where the whole placeholder doesn't fit. */
  shortPlaceholder?: string
  ref?: Ref<TextInput>
}

/** Masked until the eye is pressed. The owner hears what is typed and never sets it. */
export function PasswordField({ placeholder, shortPlaceholder, isNew = false, ...props }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const { s } = useFontScale()
  const [shown, setShown] = useState(false)
  const [room, setRoom] = useState(0)
  const [needed, setNeeded] = useState(0)
  const fits = !shortPlaceholder || !room || needed <= room - INNER_SPACE

  return (
    <View>
      {shortPlaceholder && (
        <View aria-hidden style={styles.measure}>
          <Text
            allowFontScaling={false}
            onLayout={(event) => setNeeded(Math.ceil(event.nativeEvent.layout.width))}
            style={{ fontSize: s(15) }}
          >
            {placeholder}
          </Text>
        </View>
      )}
      <FormField
        {...props}
        aria-label={placeholder}
        placeholder={fits ? placeholder : shortPlaceholder}
        secureTextEntry={!shown}
        autoComplete={isNew ? 'new-password' : 'current-password'}
        textContentType={isNew ? 'newPassword' : 'password'}
        autoCapitalize="none"
        autoCorrect={false}
        onLayout={(event) => setRoom(event.nativeEvent.layout.width)}
        style={styles.field}
      />
      <Pressable
        role="button"
        aria-label={shown ? 'Hide password' : 'Show password'}
        hitSlop={8}
        onPress={() => setShown(!shown)}
        style={styles.eye}
      >
        <Icon name={shown ? 'eye-off-outline' : 'eye-outline'} size={20} color={palette.textMuted} />
      </Pressable>
    </View>
  )
}

const EYE = 46
const INNER_SPACE = 14 + EYE

const useStyles = makeStyles(() => ({
  // Wide enough that the text never wraps
  measure: { position: 'absolute', width: 1000, flexDirection: 'row', opacity: 0, pointerEvents: 'none' },
  field: { paddingRight: EYE },
  eye: {
    position: 'absolute',
    right: 0,
    width: EYE,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
}))
