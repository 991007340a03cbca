import { memo } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { linePatch } from '@/lib/picture-text/line-frame'
import type { DisplayLine } from '@/lib/picture-text/records'
import { rotatePoint } from '@/lib/picture-text/rotation'
import type { Frames } from '@/lib/picture-text/taps'
import { spoken } from '@/ui/spoken'

type Props = {
  lines: DisplayLine[]
  frames: Frames
  /** Of the photo, in pixels and degrees. */
  width: number
  height: number
  rotation: number
  /** Points for each pixel, and where the unzoomed photo begins. */
  fit: number
  left: number
  top: number
  onOpen: (line: number, char: number) => void
}

/**
 * What is drawn tells screen readers and the keyboard nothing, so each line has a button. Nobody sees them, and fingers
 * reach the photo through them.
 */
export const LineButtons = memo(function LineButtons({ lines, frames, onOpen, ...photo }: Props) {
  const { width, height, rotation, fit, left, top } = photo
  return (
    <View style={styles.through}>
      {lines.map(({ index, text, words, hidden }) => {
        const frame = frames[index]
        if (hidden || !frame || words.length === 0) return null
        const corners = linePatch(frame).points.map((point) => rotatePoint(point, width, height, rotation))
        const [xs, ys] = [corners.map(([x]) => x * fit), corners.map(([, y]) => y * fit)]
        const [x, y] = [Math.min(...xs), Math.min(...ys)]
        const open = () => onOpen(index, 0)
        return (
          <Pressable
            key={index}
            role="button"
            aria-label={text}
            {...spoken(text)}
            onPress={open}
            onAccessibilityTap={open}
            style={[
              styles.line,
              { left: left + x, top: top + y, width: Math.max(...xs) - x, height: Math.max(...ys) - y },
            ]}
          />
        )
      })}
    </View>
  )
})

const styles = StyleSheet.create({
  through: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  line: { position: 'absolute' },
})
