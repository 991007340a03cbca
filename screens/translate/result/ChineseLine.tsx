import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { Token } from '@/lib/dictionary/tokens'
import { hasCjk, type Span } from '@/lib/translation/result'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { KaraokeExampleText } from '@/ui/words/examples/KaraokeExampleText'

/** Kept free beside the first line: for both buttons, and for the copy button alone. */
const TWO_BUTTONS = 56
const ONE_BUTTON = 28

type Props = {
  zh: string
  tokens?: Token[]
  marks?: Span[]
  hasSpeaker: boolean
  /** Its buttons. */
  children: ReactNode
}

/** Chinese whose words can be tapped, and light up while they are read aloud. */
export function ChineseLine({ zh, tokens, marks, hasSpeaker, children }: Props) {
  const styles = useStyles()
  const corner = hasSpeaker ? TWO_BUTTONS : ONE_BUTTON
  return (
    <View>
      {hasCjk(zh) ? (
        <KaraokeExampleText
          source="tts"
          example={{ zh, tokens }}
          reserveCorner={corner}
          marks={marks}
          markStyle={styles.corrected}
          style={styles.line}
        />
      ) : (
        <ScaledText style={[styles.line, { paddingRight: corner }]}>{zh}</ScaledText>
      )}
      <View style={styles.buttons}>{children}</View>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  line: { fontSize: 18, lineHeight: 27, color: palette.text },
  corrected: { color: palette.successLight },
  buttons: { position: 'absolute', top: 0, right: 0, flexDirection: 'row', gap: 10, paddingTop: 4 },
}))
