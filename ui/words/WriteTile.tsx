import { memo, useCallback, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { getStrokeData } from '@/lib/database/strokes'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'
import { StrokeDrawing } from './StrokeDrawing'

type Props = { char: string; size: number; showGrid: boolean; showOutline: boolean }

/** One character; a tap writes it stroke by stroke, another one stops that. */
export const WriteTile = memo(function WriteTile({ char, size, showGrid, showOutline }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const [playing, setPlaying] = useState(false)
  const stop = useCallback(() => setPlaying(false), [])

  const square = { width: size, height: size }
  const data = getStrokeData(char)
  if (!data) {
    return (
      <View style={[styles.tile, square]}>
        <Text allowFontScaling={false} style={[styles.undrawn, { fontSize: 0.6 * size }]}>
          {char}
        </Text>
      </View>
    )
  }
  return (
    <Pressable
      role="button"
      aria-label={playing ? `Stop ${char}` : `Animate strokes of ${char}`}
      onPress={() => setPlaying(!playing)}
      style={[styles.tile, square, playing && styles.playing]}
    >
      <StrokeDrawing
        data={data}
        size={size * (13 / 15)}
        color={palette.text}
        outline={showOutline ? palette.strokeOutline : undefined}
        onWritten={playing ? stop : undefined}
      />
      {showGrid && <WritingGrid />}
    </Pressable>
  )
})

/** The lines that help to place strokes: both axes and both diagonals. */
export function WritingGrid() {
  const styles = useStyles()
  return (
    <View style={styles.grid}>
      <View style={styles.line} />
      <View style={[styles.line, styles.upright]} />
      <View style={[styles.line, styles.diagonal, styles.rising]} />
      <View style={[styles.line, styles.diagonal, styles.falling]} />
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.cardBorder,
    backgroundColor: palette.bg,
    overflow: 'hidden',
  },
  playing: { borderColor: palette.accent },
  undrawn: { color: palette.textFaint },
  grid: { position: 'absolute', inset: 0, opacity: 0.12, pointerEvents: 'none' },
  line: {
    position: 'absolute',
    top: '50%',
    left: 0,
    right: 0,
    height: 1,
    backgroundColor: palette.gridLine,
  },
  upright: { transform: [{ rotate: '90deg' }] },
  diagonal: { left: '-21%', right: '-21%' },
  rising: { transform: [{ rotate: '-45deg' }] },
  falling: { transform: [{ rotate: '45deg' }] },
}))
