import { Text, type StyleProp, type TextStyle } from 'react-native'

export type FirstLineProps = {
  text: string
  style: StyleProp<TextStyle>
  /** How much of the text its first line takes, in UTF-16 units; null when it has only one. */
  onMeasured: (length: number | null) => void
}

/** Lays a text out to find where its first line ends. The caller hides it. */
export function FirstLine({ text, style, onMeasured }: FirstLineProps) {
  return (
    <Text
      allowFontScaling={false}
      style={style}
      onTextLayout={({ nativeEvent: { lines } }) =>
        onMeasured(lines.length > 1 ? lines[0]!.text.length : null)
      }
    >
      {text}
    </Text>
  )
}
