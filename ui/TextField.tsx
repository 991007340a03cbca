import { useState } from 'react'
import { TextInput, type TextInputProps } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { useFontScale } from './font-scale'
import { makeStyles } from './make-styles'

/** One line of text in a sheet or dialog. The return key leaves the focus: it may have come too early. */
export function TextField({
  style,
  onFocus,
  onBlur,
  ...props
}: TextInputProps & { ref?: React.Ref<TextInput> }) {
  const palette = useTheme()
  const styles = useStyles()
  const { s } = useFontScale()
  const [focused, setFocused] = useState(false)
  return (
    <TextInput
      allowFontScaling={false}
      blurOnSubmit={false}
      placeholderTextColor={palette.textMuted}
      selectionColor={palette.accent}
      keyboardAppearance={palette.scheme}
      style={[styles.field, { fontSize: s(15) }, focused && styles.focused, style]}
      onFocus={(event) => {
        setFocused(true)
        onFocus?.(event)
      }}
      onBlur={(event) => {
        setFocused(false)
        onBlur?.(event)
      }}
      {...props}
    />
  )
}

const useStyles = makeStyles((palette) => ({
  field: {
    height: 44,
    paddingVertical: 0,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.inputBorder,
    backgroundColor: palette.bg,
    color: palette.text,
  },
  focused: { borderColor: palette.accent },
}))
