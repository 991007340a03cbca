import { Pressable, StyleSheet, View } from 'react-native'
import { linePatch } from '@/lib/picture-text/line-frame'
import type { DisplayLine } from '@/lib/picture-text/records'
import { quadBox } from '@/lib/picture-text/region-lines'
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
  /** Points for each pixel, and where the photo begins in the view. */
  perPixel: number
  corner: [x: number, y: number]
  view: { width: number; height: number }
  onOpen: (line: number, char: number) => void
  /** A line that isn't in sight has the focus; its middle is here in the turned photo. */
  onFarFocus: (x: number, y: number) => void
}

/** Lines out of sight wait at the edge: a browser would move what it can't see into view by itself. */
const LEAST = 8

function within(room: number, start: number, end: number) {
  const from = Math.min(room - LEAST, Math.max(0, start))
  return { from, length: Math.max(LEAST, Math.min(room, end) - from), isSeen: end > 0 && start < room }
}

/**
 * What is drawn tells screen readers and the keyboard nothing, so each line has a button. Nobody sees them, and fingers
 * reach the photo through them.
 */
export function LineButtons({ lines, frames, onOpen, onFarFocus, ...photo }: Props) {
  const { width, height, rotation, perPixel, corner, view } = photo
  return (
    <View style={styles.through}>
      {lines.map(({ index, text, words, hidden }) => {
        const frame = frames[index]
        if (hidden || !frame || words.length === 0) return null
        const corners = linePatch(frame).points.map((point) => rotatePoint(point, width, height, rotation))
        const { x0, y0, x1, y1 } = quadBox(corners)
        const across = within(view.width, corner[0] + x0 * perPixel, corner[0] + x1 * perPixel)
        const down = within(view.height, corner[1] + y0 * perPixel, corner[1] + y1 * perPixel)
        const open = () => onOpen(index, 0)
        return (
          <Pressable
            key={index}
            role="button"
            aria-label={text}
            {...spoken(text)}
            onPress={open}
            onAccessibilityTap={open}
            onFocus={() => {
              if (!across.isSeen || !down.isSeen) onFarFocus((x0 + x1) / 2, (y0 + y1) / 2)
            }}
            style={[
              styles.line,
              { left: across.from, top: down.from, width: across.length, height: down.length },
            ]}
          />
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  through: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  line: { position: 'absolute' },
})
