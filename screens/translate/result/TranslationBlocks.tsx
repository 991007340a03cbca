import { useMemo, type ReactNode } from 'react'
import { View } from 'react-native'
import { copyAllText, hasMistakes, rowAnswer, type TranslationResult } from '@/lib/translation/result'
import { Card } from '@/ui/Card'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle } from '@/ui/SectionTitle'
import { ToggleButton } from '@/ui/ToggleButton'
import { TappableText } from '@/ui/words/TappableText'
import { Alternative } from './Alternative'
import { Arriving } from './Arriving'
import { CorrectedInput, Mistakes } from './Corrections'
import { Note } from './Note'
import { PlayCopyAllFooter } from './PlayCopyAllFooter'
import { SentenceRow } from './SentenceRow'
import { speechPieces } from './speech-pieces'
import type { Shown } from './shown'
import { WordChips } from './WordChips'

type Props = Shown & {
  result: TranslationResult
  /** Names the sounds of this translation. */
  entryId: string
  onTogglePinyin: () => void
  onToggleEnglish: () => void
  onWordPress: (zh: string, pinyin: string) => void
  onUseCorrected: (text: string) => void
  /** Stands below the translation itself. */
  afterTranslation?: ReactNode
}

/** All that the answer to a translation holds, or what of it has arrived. */
export function TranslationBlocks({ result, entryId, afterTranslation, ...props }: Props) {
  const styles = useStyles()
  const { onTogglePinyin, onToggleEnglish, onWordPress, onUseCorrected, ...shown } = props
  const { showPinyin, showEnglish, streaming } = shown
  const { direction, sentences, answers, notes, words, alternatives, note } = result
  const pieces = useMemo(() => speechPieces(sentences), [sentences])
  const section = (title: string, content: ReactNode, right?: ReactNode) => (
    <Arriving animate={streaming}>
      <SectionTitle title={title} right={right} />
      {content}
    </Arriving>
  )
  return (
    <View style={styles.sections}>
      {hasMistakes(result) && (
        <Arriving animate={streaming}>
          {result.legacy ? (
            <Mistakes corrections={result.corrections} />
          ) : (
            <CorrectedInput text={result.corrected} marks={result.correctedMarks} onUse={onUseCorrected} />
          )}
        </Arriving>
      )}
      {sentences.length > 0 &&
        section(
          'Translation',
          <Card style={styles.rows}>
            {sentences.map((row, i) => (
              <SentenceRow
                key={i}
                row={row}
                isFirst={i === 0}
                copyText={row.typed ? row.zh : rowAnswer(row, direction)}
                soundId={`${entryId}:s${i}`}
                {...shown}
              />
            ))}
            {note !== '' && (
              <Arriving animate={streaming} style={styles.note}>
                <TappableText text={note} style={styles.noteText} />
              </Arriving>
            )}
            {sentences.length > 1 && (
              <PlayCopyAllFooter
                soundId={`${entryId}:all`}
                pieces={pieces}
                copyText={copyAllText(result)}
                disabled={shown.unreachable}
              />
            )}
          </Card>,
          <View style={styles.switches}>
            <ToggleButton isSwitch text="拼音" label="Show pinyin" on={showPinyin} onPress={onTogglePinyin} />
            <ToggleButton
              isSwitch
              text="EN"
              label="Show English"
              on={showEnglish}
              onPress={onToggleEnglish}
            />
          </View>,
        )}
      {afterTranslation}
      {answers.length > 0 &&
        section(
          'Possible answers',
          <Card style={styles.rows}>
            {answers.map((row, i) => (
              <SentenceRow
                key={i}
                row={row}
                isFirst={i === 0}
                copyText={row.zh}
                soundId={`${entryId}:a${i}`}
                {...shown}
              />
            ))}
          </Card>,
        )}
      {notes.length > 0 &&
        section(
          'Notes',
          <View style={styles.list}>
            {notes.map((note, i) => (
              <Note key={i} note={note} animate={streaming && i > 0} />
            ))}
          </View>,
        )}
      {words.length > 0 && section('Words', <WordChips words={words} onPress={onWordPress} />)}
      {alternatives.length > 0 &&
        section(
          'Other ways to say it',
          <View style={styles.list}>
            {alternatives.map((alternative, i) => (
              <Alternative key={i} alternative={alternative} isFirst={i === 0} {...shown} />
            ))}
          </View>,
        )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  sections: { gap: 24 },
  switches: { flexDirection: 'row', gap: 8 },
  list: { gap: 8 },
  // each row keeps its own distance
  rows: { paddingVertical: 0 },
  note: { paddingVertical: 12, borderTopWidth: 1, borderTopColor: palette.divider },
  noteText: { fontSize: 13, lineHeight: 18, fontStyle: 'italic', color: palette.textMuted },
}))
