import { Fragment, useState, type ComponentType, type ReactNode } from 'react'
import { Text, View } from 'react-native'
import { devWarn } from '@/lib/dev-log'
import type { Word } from '@/lib/dictionary/entry'
import { lookupEntry } from '@/lib/dictionary/lookup'
import { cardVisibility, wordSpec } from '@/lib/study/card-content'
import { DESIGN, EXAMPLE_BLOCK, rowStyle, space } from '@/lib/study/card-metrics'
import { frontRows, playsOnFront, previewZoom, startsExample } from '@/lib/study/card-preview'
import type { FlashcardValues } from '@/lib/study/flashcard-settings'
import type { PracticeMode } from '@/lib/study/practice-modes'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText, useFontScale } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

const SAMPLE = '习惯'

function readSample(): Word | null {
  try {
    const word = lookupEntry(SAMPLE)
    if (!word) devWarn(`Card style preview: ${SAMPLE} is not in the dictionary`)
    return word
  } catch (error) {
    devWarn('Card style preview: lookup failed', error)
    return null
  }
}

type Props = { settings: FlashcardValues; mode: PracticeMode }

/** The front of a card as the settings make it, always of the same word. */
export function CardStylePreview({ settings, mode }: Props) {
  const styles = useStyles()
  const [word] = useState(readSample)
  if (!word)
    return (
      <Frame label="Front of a card" texts={['No preview']}>
        <Text style={styles.note}>No preview: the sample word is missing</Text>
      </Frame>
    )
  const Front = FRONTS[mode]
  return <Front word={word} settings={settings} />
}

type FrontProps = { word: Word; settings: FlashcardValues }

const FRONTS: Record<PracticeMode, ComponentType<FrontProps>> = {
  vocabulary: VocabularyFront,
  strokes: WritingFront,
}

function VocabularyFront({ word, settings }: FrontProps) {
  const styles = useStyles()
  const { scale } = useFontScale()
  const { direction } = settings
  const spec = wordSpec(word, {}, { ...settings, randomizeExample: false })
  const rows = frontRows(spec, cardVisibility(direction !== 'en-cn', false, settings))
  const zoom = previewZoom(rows, scale)
  return (
    <Frame
      label={direction === 'mixed' ? 'Front of a card · some start in English' : 'Front of a card'}
      texts={rows.map(({ text }) => text)}
      plays={playsOnFront(settings)}
    >
      {rows.map(({ look, text }, i) => {
        const first = i === 0 || startsExample(rows, i)
        return (
          <Fragment key={look + i}>
            {startsExample(rows, i) && (
              <View
                style={[
                  styles.line,
                  {
                    marginTop: space(EXAMPLE_BLOCK.marginTop, zoom, scale),
                    marginBottom: space(EXAMPLE_BLOCK.paddingTop, zoom, scale),
                  },
                ]}
              />
            )}
            <ScaledText
              numberOfLines={1}
              style={[styles.row, styles[look], rowStyle(DESIGN[look], zoom, scale), first && styles.first]}
            >
              {text}
            </ScaledText>
          </Fragment>
        )
      })}
    </Frame>
  )
}

function WritingFront({ word, settings: s }: FrontProps) {
  const styles = useStyles()
  const hanzi = (s.strokeScript === 'traditional' && word.traditional) || word.simplified
  const meaning = word.definitions.join('; ')
  const texts = [s.strokeShowHanzi && hanzi, s.strokePinyin && word.pinyin, s.strokeMeaning && meaning]
  const shown = texts.filter((text) => text !== false)
  return (
    <Frame
      label="Front of a card"
      texts={shown.length > 0 ? shown : ['Draw from memory']}
      plays={s.strokeAudio === 'before'}
    >
      {s.strokeShowHanzi && (
        <ScaledText numberOfLines={1} adjustsFontSizeToFit style={[styles.row, styles.written]}>
          {hanzi}
        </ScaledText>
      )}
      {s.strokePinyin && (
        <ScaledText numberOfLines={1} adjustsFontSizeToFit style={[styles.row, styles.writtenPinyin]}>
          {word.pinyin}
        </ScaledText>
      )}
      {s.strokeMeaning && (
        <ScaledText numberOfLines={2} style={[styles.row, styles.writtenMeaning]}>
          {meaning}
        </ScaledText>
      )}
      {shown.length === 0 && <Text style={styles.note}>Draw from memory</Text>}
    </Frame>
  )
}

type FrameProps = { label: string; texts: string[]; plays?: boolean; children: ReactNode }

function Frame({ label, texts, plays, children }: FrameProps) {
  const palette = useTheme()
  const styles = useStyles()
  const spoken = `Preview. ${label}: ${texts.join(', ')}${plays ? ', the word plays as it appears' : ''}`
  return (
    <View role="img" accessible aria-label={spoken} style={styles.card}>
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      {plays && (
        <View style={styles.sound}>
          <Icon name="volume-medium-outline" size={17} color={palette.accentText} />
        </View>
      )}
      {children}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  card: {
    justifyContent: 'center',
    minHeight: 150,
    paddingTop: 30,
    paddingBottom: 14,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    pointerEvents: 'none',
  },
  label: { position: 'absolute', top: 9, left: 12, right: 40, fontSize: 11, color: palette.textFaint },
  sound: { position: 'absolute', top: 7, right: 11 },
  note: { fontSize: 14, textAlign: 'center', color: palette.textMuted },
  line: { height: 1, backgroundColor: palette.divider },

  row: { textAlign: 'center', includeFontPadding: false, color: palette.text },
  first: { marginTop: 0 },
  hanzi: { fontWeight: '700' },
  traditional: { color: palette.textMuted },
  pinyin: { color: palette.accentText },
  defs: { color: palette.textSoft },
  defsItem: { color: palette.textSoft },
  measure: {},
  exZh: {},
  exPy: { color: palette.accentText },
  exEn: { color: palette.textSecondary },

  written: { fontSize: 32, fontWeight: '700' },
  writtenPinyin: { fontSize: 20, color: palette.accentText },
  writtenMeaning: { fontSize: 17, lineHeight: 24, color: palette.textSoft },
}))
