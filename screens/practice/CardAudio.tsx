import { Text, View } from 'react-native'
import type { CardSpec } from '@/lib/study/card-content'
import type { FlashcardValues } from '@/lib/study/flashcard-settings'
import { PRACTICE_MODES, type PracticeMode } from '@/lib/study/practice-modes'
import { makeStyles } from '@/ui/make-styles'
import { AudioButton } from '@/ui/words/AudioButton'

type Props = { spec: CardSpec; mode: PracticeMode } & Pick<FlashcardValues, 'exampleMode'>

/** Plays the word of a card, and its example. */
export function CardAudio({ spec: { word, example }, mode, exampleMode }: Props) {
  const styles = useStyles()
  const { hasExample } = PRACTICE_MODES[mode]
  return (
    <>
      <View style={styles.button}>
        <AudioButton type="word" text={word.id} size={22} />
        {hasExample && <Text style={styles.mark}>W</Text>}
      </View>
      {hasExample && (
        <View style={styles.button}>
          <AudioButton
            type={example?.clipUrl ? 'clip' : 'example'}
            clipUrl={example?.clipUrl}
            text={example?.zh ?? ''}
            noAudio={example?.noAudio}
            available={example !== null}
            unavailableReason={
              exampleMode === 'off' ? 'Example sentences are turned off in settings.' : undefined
            }
            size={22}
          />
          <Text style={styles.mark}>E</Text>
        </View>
      )}
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  mark: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    fontSize: 9,
    fontWeight: '700',
    color: palette.textMuted,
    pointerEvents: 'none',
  },
}))
