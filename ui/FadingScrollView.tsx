import { LinearGradient } from 'expo-linear-gradient'
import { useState, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useTheme } from '@/lib/theme/theme'

type Props = {
  children: ReactNode
  style?: StyleProp<ViewStyle>
  contentContainerStyle?: StyleProp<ViewStyle>
  /** Six hexadecimal digits; the screen's background unless given. */
  fadeColor?: string
  fadeWidth?: number
  /** The opacity at the edge, as two hexadecimal digits. */
  fadeAlpha?: string
}

/** Less than this beyond an edge is not worth a hint. */
const SLACK = 4

/** Above and below the content, for the ring around what has the keyboard's focus. */
const RING = 4

/** A row that scrolls sideways and fades out where more is to come. */
export function FadingScrollView({
  fadeColor,
  fadeWidth = 32,
  fadeAlpha = '99',
  style,
  contentContainerStyle,
  ...scroll
}: Props) {
  const palette = useTheme()
  const [offset, setOffset] = useState(0)
  const [width, setWidth] = useState(0)
  const [contentWidth, setContentWidth] = useState(0)

  const color = fadeColor ?? palette.bg
  const fade = (side: 'left' | 'right') => (
    <LinearGradient
      colors={[color + fadeAlpha, `${color}00`]}
      start={{ x: side === 'left' ? 0 : 1, y: 0 }}
      end={{ x: side === 'left' ? 1 : 0, y: 0 }}
      style={[styles.fade, { width: fadeWidth, [side]: 0 }]}
    />
  )
  return (
    <View style={[styles.area, style]}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={100}
        onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
        onContentSizeChange={setContentWidth}
        onScroll={(event) => setOffset(event.nativeEvent.contentOffset.x)}
        contentContainerStyle={[styles.content, contentContainerStyle]}
        {...scroll}
      />
      {offset > SLACK && fade('left')}
      {offset + width + SLACK < contentWidth && fade('right')}
    </View>
  )
}

const styles = StyleSheet.create({
  area: { marginVertical: -RING },
  content: { paddingVertical: RING },
  fade: { position: 'absolute', top: 0, bottom: 0, pointerEvents: 'none' },
})
