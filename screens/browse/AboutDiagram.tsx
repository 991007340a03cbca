import { Pressable, View } from 'react-native'
import type { DiagramContent as Diagram } from '@/lib/browse/about/content'
import type { SearchResult } from '@/lib/dictionary/entry'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import type { Token } from '@/lib/dictionary/tokens'
import { hskColor } from '@/lib/hsk/labels'
import { useAboutSheetStyles } from '@/ui/sheets/about-sheet-styles'
import { useCardScale } from '@/ui/card-scale'
import { ScaledText, useFontScale } from '@/ui/font-scale'
import { BandBadge, CategoryBadge, LevelBadge } from '@/ui/words/ListBadge'
import { makeStyles } from '@/ui/make-styles'
import { FrequencyBadge, HskPairBadge } from '@/ui/words/word-badges'
import { AboutLineText } from './AboutLineText'

type OnWord = (word: SearchResult) => void
type RowsOf<Kind extends Diagram['kind']> = { rows: Extract<Diagram, { kind: Kind }>['rows'] }

/** Holds the widest badge of a column, at the normal text size. */
const BADGE_CELL = 74

/** What a topic of an about sheet shows under its text. */
export function AboutDiagram({ diagram, onWord }: { diagram: Diagram; onWord: OnWord }) {
  const styles = useAboutSheetStyles()
  return (
    <View style={styles.diagram}>
      {diagram.kind === 'levels' && <LevelLadder rows={diagram.rows} />}
      {diagram.kind === 'bands' && <BandTable rows={diagram.rows} onWord={onWord} />}
      {diagram.kind === 'categories' && <CategoryRows rows={diagram.rows} onWord={onWord} />}
      {diagram.kind === 'topics' && <TopicRows rows={diagram.rows} />}
      {diagram.kind === 'examples' && <Examples rows={diagram.rows} onWord={onWord} />}
    </View>
  )
}

function LevelLadder({ rows }: RowsOf<'levels'>) {
  const texts = useAboutSheetStyles()
  const styles = useStyles()
  const badgeCell = BADGE_CELL * useCardScale()
  const largest = Math.max(1, ...rows.map(({ count }) => count))
  const total = rows.reduce((sum, { count }) => sum + count, 0)
  return (
    <>
      <ScaledText style={texts.caption}>New words at each level, on top of the levels before</ScaledText>
      {rows.map(({ level, count, dim }) => (
        <View key={level} style={[styles.row, dim && texts.dim]}>
          <View style={[styles.cell, { width: badgeCell }]}>
            <LevelBadge level={level} />
          </View>
          <View style={styles.track}>
            <View
              style={[styles.bar, { width: `${(count / largest) * 100}%`, backgroundColor: hskColor(level) }]}
            />
          </View>
          <ScaledText style={styles.added}>+{count.toLocaleString()}</ScaledText>
        </View>
      ))}
      <ScaledText style={styles.total}>{total.toLocaleString()} words in all</ScaledText>
    </>
  )
}

const BETWEEN_WORDS = { text: '  ' }

const spaced = (words: Token[]): Token[] =>
  words.flatMap((word, i) => (i === 0 ? [word] : [BETWEEN_WORDS, word]))

function BandTable({ rows, onWord }: RowsOf<'bands'> & { onWord: OnWord }) {
  const texts = useAboutSheetStyles()
  const styles = useStyles()
  const { s } = useFontScale()
  const badgeCell = BADGE_CELL * useCardScale()
  return (
    <>
      <ScaledText style={texts.caption}>Each band, the words in it and its most common ones</ScaledText>
      {rows.map(({ label, count, words, dim }) => (
        <View key={label} style={[styles.row, dim && texts.dim]}>
          <View style={[styles.cell, { width: badgeCell }]}>
            <BandBadge label={label} />
          </View>
          <ScaledText style={[styles.bandCount, { width: s(48) }]}>{count.toLocaleString()}</ScaledText>
          <AboutLineText line={spaced(words)} onWord={onWord} style={styles.bandWords} />
        </View>
      ))}
    </>
  )
}

function CategoryRows({ rows, onWord }: RowsOf<'categories'> & { onWord: OnWord }) {
  const texts = useAboutSheetStyles()
  const styles = useStyles()
  return rows.map(({ badge, count, line, dim }, i) => (
    <View key={badge.label} style={[i > 0 && styles.nextCategory, dim && texts.dim]}>
      <View style={styles.categoryHead}>
        <CategoryBadge badge={badge} caps />
        <ScaledText style={styles.categoryCount}>{count}</ScaledText>
      </View>
      <AboutLineText line={line} onWord={onWord} style={texts.body} />
    </View>
  ))
}

function TopicRows({ rows }: RowsOf<'topics'>) {
  const texts = useAboutSheetStyles()
  const styles = useStyles()
  return rows.map(({ title, total, line }, i) => (
    <View key={title} style={i > 0 && styles.nextCategory}>
      <View style={styles.categoryHead}>
        <ScaledText style={styles.topic}>{title}</ScaledText>
        <ScaledText style={styles.categoryCount}>{total.toLocaleString()}</ScaledText>
      </View>
      <ScaledText style={texts.body}>{line}</ScaledText>
    </View>
  ))
}

function Examples({ rows, onWord }: RowsOf<'examples'> & { onWord: OnWord }) {
  const styles = useStyles()
  return rows.map(({ word, pair }) => (
    <Pressable
      key={word.id}
      role="button"
      aria-label={`${word.simplified}, ${word.pinyin}`}
      onPress={() => onWord(word)}
      style={({ pressed }) => [styles.example, pressed && styles.pressed]}
    >
      <ScaledText style={styles.exampleWord}>{word.simplified}</ScaledText>
      <ScaledText style={styles.examplePinyin}>{keepPinyinTogether(word.pinyin)}</ScaledText>
      {pair ? <HskPairBadge pair={pair} /> : <FrequencyBadge word={word} />}
    </Pressable>
  ))
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 30 },
  cell: { flexDirection: 'row' },

  track: { flex: 1, height: 6, borderRadius: 3, backgroundColor: palette.ringTrack },
  bar: { height: 6, borderRadius: 3 },
  added: {
    minWidth: 52,
    fontSize: 13,
    textAlign: 'right',
    fontVariant: ['tabular-nums'],
    color: palette.textSecondary,
  },
  total: { marginTop: 4, fontSize: 13, textAlign: 'right', color: palette.textMuted },

  bandCount: {
    fontSize: 13,
    textAlign: 'right',
    fontVariant: ['tabular-nums'],
    color: palette.textMuted,
  },
  bandWords: { flex: 1, fontSize: 16, lineHeight: 24 },

  nextCategory: { marginTop: 18 },
  categoryHead: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 6 },
  topic: { fontSize: 14, lineHeight: 19, fontWeight: '600', color: palette.text },
  categoryCount: { fontSize: 13, color: palette.textMuted },

  example: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44 },
  exampleWord: { fontSize: 20, fontWeight: '600', color: palette.text },
  examplePinyin: { flexGrow: 1, fontSize: 15, color: palette.accentText },
  pressed: { opacity: 0.7 },
}))
