import { View } from 'react-native'
import { hasCjk, type TranslationAnswer, type TranslationSentence } from '@/lib/translation/result'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { CopyButton } from '@/ui/words/examples/CopyButton'
import { TappableText } from '@/ui/words/TappableText'
import { Arriving } from './Arriving'
import { ChineseLine } from './ChineseLine'
import { RowSpeaker } from './RowSpeaker'
import { SideLines } from './SideLines'
import type { Shown } from './shown'

type Props = Shown & {
  row: TranslationSentence & TranslationAnswer
  isFirst: boolean
  copyText: string
  soundId: string
}

/** A sentence with its other side, and what there is to say about how it was written. */
export function SentenceRow({ row, isFirst, copyText, soundId, streaming, unreachable, ...shown }: Props) {
  const styles = useStyles()
  const { zh, tokens, typed, typedMarks, zhMarks, why = [], literal, note } = row
  return (
    <Arriving animate={streaming && !isFirst} style={[styles.row, !isFirst && styles.next]}>
      {typed && (
        <TappableText
          text={typed}
          marks={typedMarks}
          markStyle={styles.wrong}
          chineseLine
          style={styles.typed}
        />
      )}
      {literal && (
        <ScaledText style={styles.small}>
          Literally: <ScaledText style={styles.literal}>{literal}</ScaledText>
        </ScaledText>
      )}
      <ChineseLine zh={zh} tokens={tokens} marks={zhMarks} hasSpeaker={hasCjk(zh)}>
        <RowSpeaker zh={zh} soundId={soundId} disabled={unreachable} />
        <CopyButton text={copyText || zh} label="Copy text" />
      </ChineseLine>
      <SideLines row={row} {...shown} />
      {why.length > 0 && (
        <View style={styles.remark}>
          {why.map((reason, i) => (
            <TappableText key={i} text={reason} style={styles.small} />
          ))}
        </View>
      )}
      {note && (
        <View style={styles.remark}>
          <TappableText text={note} style={styles.note} />
        </View>
      )}
    </Arriving>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { gap: 4, paddingVertical: 12 },
  next: { borderTopWidth: 1, borderTopColor: palette.divider },
  typed: { fontSize: 15, lineHeight: 22, color: palette.textMuted },
  wrong: {
    color: palette.dangerPale,
    textDecorationLine: 'underline',
    textDecorationColor: palette.danger,
  },
  small: { fontSize: 13, lineHeight: 19, color: palette.textSecondary },
  literal: { fontStyle: 'italic' },
  remark: { gap: 4, marginTop: 6, paddingTop: 8, borderTopWidth: 1, borderTopColor: palette.divider },
  note: { fontSize: 13, lineHeight: 18, fontStyle: 'italic', color: palette.textMuted },
}))
