import { memo, useCallback, useState, type ReactNode } from 'react'
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { getStrokeData } from '@/lib/database/strokes'
import { devWarn } from '@/lib/dev-log'
import { recordFlashcardResult } from '@/lib/study/word-stats'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { StrokeDrawing } from '@/ui/words/StrokeDrawing'
import { STROKE_MARGIN, StrokeQuiz } from '@/ui/words/StrokeQuiz'
import { WritingGrid } from '@/ui/words/WriteTile'

const LENIENCY = 1.2
const HINT_AFTER_MISSES = 3

type Character = { char: string; pinyin: string; width: number }

type Props = Character & {
  showGrid: boolean
  showOutline: boolean
  /** Its place in the word. */
  index: number
  quizzing: boolean
  onQuizChange: (index: number | null) => void
}

/** Shows how a character is written, and lets the learner write it. */
export const StrokeCard = memo(function StrokeCard({ index, quizzing, onQuizChange, ...props }: Props) {
  const { char, width, showGrid, showOutline } = props
  const palette = useTheme()
  const styles = useStyles()
  const [playing, setPlaying] = useState(false)
  const stop = useCallback(() => setPlaying(false), [])

  const data = getStrokeData(char)
  if (!data)
    return (
      <CardFrame {...props}>
        <Text allowFontScaling={false} style={styles.undrawn}>
          {char}
        </Text>
        <ScaledText style={styles.unavailable}>Stroke data unavailable</ScaledText>
      </CardFrame>
    )

  const finish = (mistakes: number) => {
    try {
      recordFlashcardResult(char, mistakes === 0, 'strokes')
    } catch (error) {
      devWarn('stroke practice tracking failed', error)
    }
    onQuizChange(null)
  }
  const buttons = (
    <>
      <CardButton
        icon="play-outline"
        label={`Animate strokes of ${char}`}
        active={playing}
        disabled={quizzing}
        onPress={() => setPlaying(!playing)}
      />
      <CardButton
        icon="pencil-outline"
        label={`Write ${char}`}
        active={quizzing}
        disabled={playing}
        onPress={() => onQuizChange(quizzing ? null : index)}
      />
    </>
  )
  return (
    <CardFrame {...props} active={quizzing} buttons={buttons}>
      {showGrid && <WritingGrid />}
      {quizzing ? (
        <StrokeQuiz
          data={data}
          size={width}
          showOutline={showOutline}
          leniency={LENIENCY}
          hintAfterMisses={HINT_AFTER_MISSES}
          onComplete={finish}
        />
      ) : (
        <StrokeDrawing
          data={data}
          size={width * (1 - 2 * STROKE_MARGIN)}
          color={palette.text}
          outline={showOutline ? palette.strokeOutline : undefined}
          onWritten={playing ? stop : undefined}
        />
      )}
    </CardFrame>
  )
})

/** Holds the place of a card while the page appears. */
export function LoadingCard(props: Character) {
  const palette = useTheme()
  return (
    <CardFrame {...props}>
      <ActivityIndicator size="large" color={palette.textFaint} />
    </CardFrame>
  )
}

type FrameProps = Character & { active?: boolean; buttons?: ReactNode; children: ReactNode }

function CardFrame({ char, pinyin, width, active, buttons, children }: FrameProps) {
  const styles = useStyles()
  return (
    <View style={[styles.card, { width }, active && styles.active]}>
      <View style={styles.area}>{children}</View>
      <View style={styles.footer}>
        <ScaledText style={styles.char}>{char}</ScaledText>
        <ScaledText numberOfLines={1} style={styles.pinyin}>
          {pinyin}
        </ScaledText>
        {buttons}
      </View>
    </View>
  )
}

type ButtonProps = {
  icon: IconName
  label: string
  active: boolean
  disabled: boolean
  onPress: () => void
}

function CardButton({ icon, label, active, disabled, onPress }: ButtonProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={active ? 'Stop' : label}
      disabled={disabled}
      onPress={onPress}
      hitSlop={4}
      style={({ pressed }) => [
        styles.button,
        active && styles.buttonActive,
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      <Icon
        name={active ? 'stop-outline' : icon}
        size={20}
        color={active ? palette.accent : palette.textMuted}
      />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  card: {
    borderWidth: 1,
    borderRadius: 14,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    overflow: 'hidden',
  },
  active: { borderColor: palette.accent },
  area: {
    width: '100%',
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.bg,
    overflow: 'hidden',
  },
  undrawn: { fontSize: 48, color: palette.strokeOutline },
  unavailable: { marginTop: 8, fontSize: 13, color: palette.textMuted },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    paddingVertical: 8,
    paddingLeft: 14,
    paddingRight: 8,
  },
  char: { fontSize: 16, fontWeight: '600', color: palette.text },
  pinyin: { flex: 1, fontSize: 15, color: palette.accentText },
  button: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  buttonActive: { backgroundColor: palette.accentDim },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.3 },
}))
