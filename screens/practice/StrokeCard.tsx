import { useNavigation } from 'expo-router'
import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { View } from 'react-native'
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
/** What stands below the pad. */
const TEXT_HEIGHT = 186
const SMALLEST_PAD = 200
const NARROW_MARGIN = 16
const TEXT_SIZES = {
  hanzi: { fontSize: 26, lineHeight: 32 },
  pinyin: { fontSize: 17, lineHeight: 22 },
  meaning: { fontSize: 15, lineHeight: 20 },
}
/** The word, its pinyin and two lines of meanings. */
const TEXT_LINES = 32 + 22 + 2 * 20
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
  /** All is written, or there is nothing to write. */
  onReady: () => void
}

/** A word to write, one character after the other. */
export function StrokeCard({ word, settings, onReady }: Props) {
  const text = (settings.strokeScript === 'traditional' && word.traditional) || word.simplified
  const chars = useMemo(() => drawableChars(text), [text])
  const props = { word, text, settings, onReady }
  return chars.length > 0 ? <Pad key={text} chars={chars} {...props} /> : <NothingToWrite {...props} />
}

type PadProps = Props & { text: string; chars: string[] }

function Pad({ word, text, chars, settings, onReady }: PadProps) {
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
  const side = Math.max(SMALLEST_PAD, Math.min(size.width, size.height - TEXT_HEIGHT, STROKE_CARD_MAX_WIDTH))
  // as on a phone held sideways
  const isLow = size.height < side + TEXT_HEIGHT && size.width > 2 * side
  const isNarrow = side < size.width - 1
  const room = isLow ? size.height : size.height - side - (isNarrow ? NARROW_MARGIN : 0)
  return (
    <View {...area} style={[styles.area, isLow && styles.sideBySide]}>
      {size.width > 0 && (
        <View
          style={[
            styles.pad,
            { width: side, height: side },
            isNarrow && styles.narrow,
            isLow && styles.beside,
          ]}
        >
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
    </View>
  )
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

function NothingToWrite({ word, text, onReady }: Props & { text: string }) {
  const styles = useStyles()
  const ready = useEffectEvent(onReady)
  useEffect(() => ready(), [])
  return (
    <View style={[styles.area, styles.middle]}>
      <WordTexts word={word} text={text} showText showPinyin showMeaning />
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

/** What can't be seen yet keeps its place. */
function WordTexts({ word, text, room = Infinity, showText, showPinyin, showMeaning }: TextsProps) {
  const styles = useStyles()
  const { s } = useFontScale()
  const line = { numberOfLines: 1, adjustsFontSizeToFit: true }
  const share = Math.min(1, (room - s(STATUS_HEIGHT) - GAPS) / s(TEXT_LINES))
  const sized = (role: keyof typeof TEXT_SIZES) => {
    const { fontSize, lineHeight } = TEXT_SIZES[role]
    return { fontSize: fontSize * share, lineHeight: lineHeight * share }
  }
  return (
    <View style={styles.texts}>
      <ScaledText
        {...line}
        aria-hidden={!showText}
        style={[styles.hanzi, sized('hanzi'), !showText && styles.hidden]}
      >
        {text}
      </ScaledText>
      <ScaledText
        {...line}
        aria-hidden={!showPinyin}
        style={[styles.pinyin, sized('pinyin'), !showPinyin && styles.hidden]}
      >
        {word.pinyin}
      </ScaledText>
      <ScaledText
        numberOfLines={2}
        adjustsFontSizeToFit
        aria-hidden={!showMeaning}
        style={[styles.meaning, sized('meaning'), !showMeaning && styles.hidden]}
      >
        {word.definitions.join('; ')}
      </ScaledText>
    </View>
  )
}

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
  area: { flex: 1, alignItems: 'center', overflow: 'hidden' },
  sideBySide: { flexDirection: 'row', justifyContent: 'center' },
  middle: { justifyContent: 'center' },
  pad: { backgroundColor: palette.bg, overflow: 'hidden' },
  narrow: { marginTop: NARROW_MARGIN, borderRadius: 16 },
  beside: { marginTop: 0 },
  explanation: { flexShrink: 1, alignItems: 'center' },
  count: { position: 'absolute', top: 10, right: 12, fontSize: 12, color: palette.textMuted },
  untouchable: { pointerEvents: 'none' },
  hidden: { opacity: 0 },
  status: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: STATUS_HEIGHT, marginTop: 4 },
  dots: { flexDirection: 'row', gap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: palette.cardBorder },
  written: { backgroundColor: palette.text },
  current: { backgroundColor: palette.accent },
  misses: { fontSize: 12, color: palette.textMuted },
  texts: { alignItems: 'center', gap: 2, marginTop: 2, paddingHorizontal: 20 },
  hanzi: { fontWeight: '700', color: palette.text },
  pinyin: { color: palette.accentText },
  meaning: { textAlign: 'center', color: palette.textSecondary },
}))
