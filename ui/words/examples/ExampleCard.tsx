import { memo } from 'react'
import { View } from 'react-native'
import { canPlayExample } from '@/lib/audio/engine'
import { useAudioPrefsVersion } from '@/lib/audio/preferences'
import type { SearchResult, WordExample } from '@/lib/dictionary/entry'
import { tokensToPinyinRuns } from '@/lib/dictionary/tokens'
import { hskLabel } from '@/lib/hsk/labels'
import type { WordSide } from '@/lib/topics/side'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { AudioButton } from '../AudioButton'
import { CopyButton } from './CopyButton'
import { KaraokeExampleText } from './KaraokeExampleText'
import { LevelChip, useChipRoom } from './LevelChip'

type Props = {
  example: WordExample
  showPinyin: boolean
  showTranslation: boolean
  onNavigate?: (word: SearchResult, side?: WordSide) => void
  hideLevel?: boolean
}

/** Kept free beside the first line: for both buttons, and for the copy button alone. */
const TWO_BUTTONS = 56
const ONE_BUTTON = 28

/** An example sentence, which can be heard and copied. */
export const ExampleCard = memo(function ExampleCard({ example, hideLevel, onNavigate, ...show }: Props) {
  const styles = useStyles()
  useAudioPrefsVersion()
  const chipRoom = useChipRoom()
  const { zh, en, noAudio, level } = example
  const playable = canPlayExample(zh, noAudio)
  const hasChip = !hideLevel && !!hskLabel(level)
  return (
    <View style={[styles.card, hasChip && { paddingTop: chipRoom }]}>
      {/* below the sentence, whose words can be tapped up to their upper edges */}
      {hasChip && <LevelChip example={example} />}
      <KaraokeExampleText
        example={example}
        onNavigate={onNavigate}
        reserveCorner={playable ? TWO_BUTTONS : ONE_BUTTON}
        style={styles.sentence}
      />
      {show.showPinyin && <PinyinLine example={example} />}
      {show.showTranslation && <ScaledText style={styles.translation}>{en}</ScaledText>}
      <View style={[styles.buttons, hasChip && { top: chipRoom }]}>
        {playable && <AudioButton type="example" text={zh} noAudio={noAudio} size={18} />}
        <CopyButton text={zh} />
      </View>
    </View>
  )
})

/** Readings in other languages stand out from the pinyin. */
function PinyinLine({ example: { pinyin, tokens } }: { example: WordExample }) {
  const styles = useStyles()
  const runs = tokens?.some(({ lang }) => lang) ? tokensToPinyinRuns(tokens) : null
  return (
    <ScaledText style={styles.pinyin}>
      {runs?.map(({ text, foreign }, i) =>
        foreign ? (
          <ScaledText key={i} style={styles.foreign}>
            {text}
          </ScaledText>
        ) : (
          text
        ),
      ) ?? pinyin}
    </ScaledText>
  )
}

const useStyles = makeStyles((palette) => ({
  card: {
    gap: 4,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  sentence: { fontSize: 18, lineHeight: 27, color: palette.text },
  pinyin: { fontSize: 14, lineHeight: 20, color: palette.accentText },
  foreign: { fontStyle: 'italic', color: palette.textMuted },
  translation: { fontSize: 15, lineHeight: 21, color: palette.textSecondary },
  buttons: { position: 'absolute', top: 12, right: 12, flexDirection: 'row', gap: 12, paddingTop: 4 },
}))
