import { useState } from 'react'
import { View } from 'react-native'
import type { CameraSession } from '@/lib/camera/session'
import { hasChinese } from '@/lib/picture-text/words'
import { useTheme } from '@/lib/theme/theme'
import { PAD_MARGIN, padLabel } from '@/screens/handwriting/pad-sheet'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

const LONG_HINT = 'Tap a word, hold for the whole line'

function labelText(
  { message, isShelfOpen, picture, read, selection, lines }: CameraSession,
  longFits: boolean,
) {
  if (message) return message
  if (isShelfOpen) return 'Recent pictures'
  if (!picture) return 'Aim at the text and freeze'
  if (read === 'failed') return "Couldn't read that. Try again"
  if (selection) return 'Drag a dot along the text'
  if (hasChinese({ lines })) return longFits ? LONG_HINT : 'Tap or hold a word'
  return read === 'done' ? 'No Chinese found' : 'Reading…'
}

const BESIDE_ONE_BUTTON = 40
const BESIDE_TWO_BUTTONS = 80

/** Says what can be done now, or what went wrong. */
export function PanelLabel({ session, isWarning }: { session: CameraSession; isWarning: boolean }) {
  const palette = useTheme()
  const styles = useStyles()
  const [row, setRow] = useState(0)
  const [hint, setHint] = useState(0)
  const beside = session.picture || session.isShelfOpen ? BESIDE_TWO_BUTTONS : BESIDE_ONE_BUTTON
  const longFits = !row || !hint || Math.ceil(hint) <= row - beside
  const text = labelText(session, longFits)
  return (
    <View
      role="heading"
      aria-level={2}
      // a status gives no name to what it stands in
      aria-label={text}
      style={styles.labelRow}
      onLayout={({ nativeEvent }) => setRow(nativeEvent.layout.width)}
    >
      <ScaledText
        role="status"
        numberOfLines={1}
        style={[styles.label, { marginRight: beside }, isWarning && { color: palette.warning }]}
      >
        {text}
      </ScaledText>
      <ScaledText
        aria-hidden
        numberOfLines={1}
        onLayout={({ nativeEvent }) => setHint(nativeEvent.layout.width)}
        style={[styles.label, styles.measured]}
      >
        {LONG_HINT}
      </ScaledText>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  labelRow: { height: 30, justifyContent: 'center', marginHorizontal: PAD_MARGIN + 4 },
  label: padLabel(palette),
  measured: { position: 'absolute', opacity: 0, pointerEvents: 'none' },
}))
