import { useNavigation } from 'expo-router'
import { useEffect, useEffectEvent, useMemo, useState, type ReactNode } from 'react'
import { View, type TextProps } from 'react-native'
import Animated, {
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { canPlayWord, playWord } from '@/lib/audio/engine'
import { useAudioPrefsVersion } from '@/lib/audio/preferences'
import { getStrokeData } from '@/lib/database/strokes'
import { devWarn } from '@/lib/dev-log'
import type { Word } from '@/lib/dictionary/entry'
import type { FlashcardValues } from '@/lib/study/flashcard-settings'
import { drawableChars } from '@/lib/word/write-tiles'
import { ScaledText, useFontScale } from '@/ui/font-scale'
import { STROKE_CARD_MAX_WIDTH } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { useSize } from '@/ui/use-size'
import { StrokeQuiz } from '@/ui/words/StrokeQuiz'
import { WritingGrid } from '@/ui/words/WriteTile'
import { WrittenCharacters } from './WrittenCharacters'

const LENIENCY = { strict: 0.8, normal: 1.2, lenient: 1.6 }
/** The texts below the pad. */
const TEXT_HEIGHT = 186
/** The progress above the pad and the answers below the texts. */
const PROGRESS_HEIGHT = 40
const BARS_HEIGHT = PROGRESS_HEIGHT + 72
/** Unless the window has less. */
const SMALLEST_PAD = 200
const NARROW_MARGIN = 16
const BESIDE_MARGIN = 8
const TEXT_SIZES = {
  hanzi: { fontSize: 26, lineHeight: 32 },
  pinyin: { fontSize: 17, lineHeight: 22 },
  meaning: { fontSize: 15, lineHeight: 20 },
}
/** The word, its pinyin and two lines of meanings. */
const TEXT_LINES = 32 + 22 + 2 * 20
const SMALLEST_FONT = 11
/** The dots, with the misses beside them in the end. */
const STATUS_HEIGHT = 18
/** Between the lines. */
const GAPS = 10
const SEEN_MS = 400
const FADE_OUT = { duration: 100, reduceMotion: ReduceMotion.Never }
const FADE_IN = { duration: 150, reduceMotion: ReduceMotion.Never }

type Props = {
  word: Word
  settings: FlashcardValues
  progress: ReactNode
  answers: ReactNode
  /** All is written, or there is nothing to write. */
  onReady: () => void
}

/** A word to write, one character after the other. */
export function StrokeCard(card: Props) {
  const { word, settings } = card
  const text = (settings.strokeScript === 'traditional' && word.traditional) || word.simplified
  const chars = useMemo(() => drawableChars(text), [text])
  const props = { ...card, text }
  return chars.length > 0 ? <Pad key={text} chars={chars} {...props} /> : <NothingToWrite {...props} />
}

type PadProps = Props & { text: string; chars: string[] }

function Pad({ word, text, chars, settings, progress, answers, onReady }: PadProps) {
  const styles = useStyles()
  const { size, ...area } = useSize()
  const [{ index, written }, setPlace] = useState({ index: 0, written: 0 })
  const [done, setDone] = useState(false)
  const [misses, setMisses] = useState(0)
  /** The written character that was turned to; null until one was. */
  const [page, setPage] = useState<number | null>(null)
  const canPlay = useWordAudio(word, settings.strokeAudio, done)

  const opacity = useSharedValue(1)
  const faded = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  useEffect(() => opacity.set(withTiming(1, FADE_IN)), [index, opacity])

  const complete = (mistakes: number) => {
    setMisses(misses + mistakes)
    if (index === chars.length - 1) {
      setDone(true)
      onReady()
      return
    }
    const goOn = (finished?: boolean) => {
      'worklet'
      if (finished) scheduleOnRN(setPlace, { index: index + 1, written: 0 })
    }
    opacity.set(withDelay(SEEN_MS, withTiming(0, FADE_OUT, goOn), ReduceMotion.Never))
  }

  const shown = page ?? index
  const { side, top, left, isBeside, room } = placePad(size)
  return (
    <View {...area} style={styles.area}>
      <View style={[styles.column, isBeside && { marginLeft: left + side }]}>
        {progress}
        {!isBeside && <View style={{ height: top + side - PROGRESS_HEIGHT }} />}
        <View style={styles.explanation}>
          <View style={styles.status}>
            <Dots count={chars.length} current={shown} done={done} />
            {done && (
              <ScaledText style={styles.misses}>
                {misses === 0 ? 'No misses' : `${misses} miss${misses === 1 ? '' : 'es'}`}
              </ScaledText>
            )}
          </View>
          <WordTexts
            word={word}
            text={text}
            room={room}
            showText={done || settings.strokeShowHanzi}
            showPinyin={done || settings.strokePinyin || (settings.strokeAudio === 'before' && !canPlay)}
            showMeaning={done || settings.strokeMeaning}
          />
        </View>
        {answers}
      </View>
      {size.width > 0 && (
        <View style={[styles.pad, { top, left, width: side, height: side }, left > 0 && styles.narrow]}>
          {settings.strokeGrid && <WritingGrid />}
          {done && chars.length > 1 && <WrittenCharacters chars={chars} size={side} onPage={setPage} />}
          {page === null && (
            <Animated.View style={[faded, done && styles.untouchable]}>
              <StrokeQuiz
                key={index}
                data={getStrokeData(chars[index]!)!}
                size={side}
                showOutline={settings.strokeOutline}
                leniency={LENIENCY[settings.strokeLeniency]}
                hintAfterMisses={settings.strokeHintAfter}
                onStroke={(written) => setPlace({ index, written })}
                onComplete={complete}
              />
            </Animated.View>
          )}
          {settings.showStrokeCount && (
            <StrokeCount
              total={getStrokeData(chars[shown]!)!.strokes.length}
              written={done ? null : written}
            />
          )}
        </View>
      )}
    </View>
  )
}

/**
 * The pad lies over the card, so that a turned phone moves it without losing what was written: in the middle, or, where
 * the texts would leave it too little, beside everything else.
 */
function placePad({ width, height }: { width: number; height: number }) {
  const free = height - BARS_HEIGHT
  const isBeside = free < SMALLEST_PAD + TEXT_HEIGHT && width > 2 * SMALLEST_PAD
  if (isBeside) {
    const side = Math.min(height - 2 * BESIDE_MARGIN, width / 2, STROKE_CARD_MAX_WIDTH)
    return { side, isBeside, top: (height - side) / 2, left: BESIDE_MARGIN, room: free }
  }
  const least = Math.min(SMALLEST_PAD, free - STATUS_HEIGHT)
  const side = Math.max(least, Math.min(width, free - TEXT_HEIGHT, STROKE_CARD_MAX_WIDTH))
  const margin = side < width - 1 ? Math.min(NARROW_MARGIN, free - side) : 0
  return {
    side,
    isBeside,
    top: PROGRESS_HEIGHT + margin,
    left: (width - side) / 2,
    room: free - side - margin,
  }
}

function StrokeCount({ total, written }: { total: number; written: number | null }) {
  const styles = useStyles()
  return (
    <ScaledText style={styles.count}>
      {written !== null && written < total && `${written}/`}
      {total} stroke{total === 1 ? '' : 's'}
    </ScaledText>
  )
}

/** Plays the word before or after it is written. Tells whether it can. */
function useWordAudio({ id }: Word, when: FlashcardValues['strokeAudio'], done: boolean): boolean {
  useAudioPrefsVersion()
  const navigation = useNavigation()
  const canPlay = canPlayWord(id)
  const play = useEffectEvent((now: typeof when) => {
    if (when !== now || !canPlay || !navigation.isFocused()) return
    playWord(id).catch((error) => devWarn('Stroke card word audio failed', error))
  })
  useEffect(() => play(done ? 'after' : 'before'), [done])
  return canPlay
}

function NothingToWrite({ word, text, progress, answers, onReady }: Props & { text: string }) {
  const styles = useStyles()
  const ready = useEffectEvent(onReady)
  useEffect(() => ready(), [])
  return (
    <View style={styles.area}>
      <View style={styles.column}>
        {progress}
        <View style={[styles.explanation, styles.middle]}>
          <WordTexts word={word} text={text} showText showPinyin showMeaning />
        </View>
        {answers}
      </View>
    </View>
  )
}

type TextsProps = {
  word: Word
  /** As it is to be written. */
  text: string
  /** The height for them and the line above them. */
  room?: number
  showText: boolean
  showPinyin: boolean
  showMeaning: boolean
}

/** What can't be seen yet keeps its place. Texts take more lines where there is room, and shrink only then. */
function WordTexts({ word, text, room = Infinity, showText, showPinyin, showMeaning }: TextsProps) {
  const styles = useStyles()
  const { s } = useFontScale()
  const free = room - s(STATUS_HEIGHT) - GAPS
  const smallest = SMALLEST_FONT / s(TEXT_SIZES.meaning.fontSize)
  const share = Math.max(smallest, Math.min(1, free / s(TEXT_LINES)))
  const spareLines = Math.floor((free / share - s(TEXT_LINES)) / s(TEXT_SIZES.meaning.lineHeight))
  const isRoomy = spareLines > 0
  const sized = (role: keyof typeof TEXT_SIZES, numberOfLines: number) => {
    const { fontSize, lineHeight } = TEXT_SIZES[role]
    return {
      numberOfLines,
      adjustsFontSizeToFit: true,
      minimumFontScale: SMALLEST_FONT / s(fontSize * share),
      style: [styles[role], { fontSize: fontSize * share, lineHeight: lineHeight * share }],
    }
  }
  return (
    <View style={styles.texts}>
      <Hidable shown={showText} {...sized('hanzi', 1)}>
        {text}
      </Hidable>
      <Hidable shown={showPinyin} {...sized('pinyin', isRoomy ? 2 : 1)}>
        {word.pinyin}
      </Hidable>
      <Hidable shown={showMeaning} {...sized('meaning', isRoomy ? Math.min(6, 1 + spareLines) : 2)}>
        {word.definitions.join('; ')}
      </Hidable>
    </View>
  )
}

const Hidable = ({ shown, style, ...props }: TextProps & { shown: boolean }) => (
  <ScaledText aria-hidden={!shown} style={[style, { opacity: shown ? 1 : 0 }]} {...props} />
)

/** One for each character: the current one, and those that are written. */
function Dots({ count, current, done }: { count: number; current: number; done: boolean }) {
  const styles = useStyles()
  return (
    <View aria-hidden style={styles.dots}>
      {Array.from({ length: count }, (_, i) => (
        <View
          key={i}
          style={[styles.dot, (done || i < current) && styles.written, i === current && styles.current]}
        />
      ))}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  area: { flex: 1, overflow: 'hidden' },
  column: { flex: 1 },
  middle: { justifyContent: 'center' },
  pad: { position: 'absolute', backgroundColor: palette.bg, overflow: 'hidden' },
  narrow: { borderRadius: 16 },
  explanation: { flex: 1, alignItems: 'center', overflow: 'hidden' },
  count: { position: 'absolute', top: 10, right: 12, fontSize: 12, color: palette.textMuted },
  untouchable: { pointerEvents: 'none' },
  status: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: STATUS_HEIGHT, marginTop: 4 },
  dots: { flexDirection: 'row', gap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: palette.cardBorder },
  written: { backgroundColor: palette.text },
  current: { backgroundColor: palette.accent },
  misses: { fontSize: 12, color: palette.textMuted },
  texts: { alignSelf: 'stretch', gap: 2, marginTop: 2, paddingHorizontal: 20 },
  hanzi: { textAlign: 'center', fontWeight: '700', color: palette.text },
  pinyin: { textAlign: 'center', color: palette.accentText },
  meaning: { textAlign: 'center', color: palette.textSecondary },
}))
