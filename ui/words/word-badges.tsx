import { View, type ViewStyle } from 'react-native'
import { isAltReading, type SearchResult } from '@/lib/dictionary/entry'
import type { LevelPair } from '@/lib/hsk/browse-list'
import { hskColor, hskLabel } from '@/lib/hsk/labels'
import type { Palette } from '@/lib/theme/palettes'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

export function FilledBadge({ text, color }: { text: string; color: string }) {
  const styles = useStyles()
  return (
    <View style={[styles.badge, { backgroundColor: color }]}>
      <ScaledText style={[styles.text, styles.onFill]}>{text}</ScaledText>
    </View>
  )
}

export const HskBadge = ({ level }: { level: number }) => (
  <FilledBadge text={hskLabel(level)} color={hskColor(level)} />
)

/** The kind of word, such as "measure word". */
export const TypeBadge = ({ type }: { type: string }) => (
  <FilledBadge text={type.replaceAll('_', ' ')} color={useTheme().typeBadge} />
)

/** Padding on the outer and the inner sides of the two halves. */
const PAIR_PADDING = { row: [5, 3], page: [8, 5], popup: [7, 5] } as const

type PairProps = { pair: LevelPair; size?: keyof typeof PAIR_PADDING }

/** For a word that the syllabus lists in two levels. */
export function HskPairBadge({ pair: [low, high], size = 'row' }: PairProps) {
  const styles = useStyles()
  const [outer, inner] = PAIR_PADDING[size]
  const text = [styles.text, styles.onFill, size === 'row' && styles.bold]
  return (
    <View accessible aria-label={`${hskLabel(low)} and ${hskLabel(high)}`} style={styles.pair}>
      <View
        style={[styles.half, { paddingLeft: outer, paddingRight: inner, backgroundColor: hskColor(low) }]}
      >
        <ScaledText style={text}>{hskLabel(low)}</ScaledText>
      </View>
      <View
        style={[styles.half, { paddingLeft: inner, paddingRight: outer, backgroundColor: hskColor(high) }]}
      >
        <ScaledText style={text}>{hskLabel(high).slice('HSK '.length)}</ScaledText>
      </View>
    </View>
  )
}

type Ranked = Pick<SearchResult, 'id' | 'simplified' | 'frequency'>

/** The rank of a word among all, 1 being the most frequent; nothing for a word without one. */
export function FrequencyBadge({ word }: { word: Ranked }) {
  const palette = useTheme()
  const styles = useStyles()
  if (!word.frequency) return null
  return (
    <View style={[styles.badge, freqBadge(palette, isAltReading(word.id, word.simplified))]}>
      <ScaledText style={[styles.text, styles.rank]}>#{word.frequency.toLocaleString()}</ScaledText>
    </View>
  )
}

/** The rank is that of the written form: further readings only share it, which a fainter look says. */
export const freqBadge = (palette: Palette, shared: boolean): ViewStyle =>
  shared
    ? { backgroundColor: palette.freqBgShared, borderWidth: 1, borderColor: palette.freqBorderShared }
    : { backgroundColor: palette.freqBg, borderWidth: 0, borderColor: 'transparent' }

export function VulgarBadge() {
  const styles = useStyles()
  return (
    <View style={[styles.badge, styles.vulgar]}>
      <ScaledText style={[styles.text, styles.vulgarText]}>Vulgar</ScaledText>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  badge: { justifyContent: 'center', minHeight: 20, paddingHorizontal: 6, borderRadius: 6 },
  pair: { flexDirection: 'row', gap: 1, borderRadius: 6, overflow: 'hidden' },
  half: { justifyContent: 'center', minHeight: 20 },
  text: { fontSize: 12, fontWeight: '600' },
  bold: { fontWeight: '700' },
  onFill: { color: palette.onFill },
  rank: { fontWeight: '500', color: palette.freqText, fontVariant: ['tabular-nums'] },
  vulgar: { backgroundColor: palette.vulgarBg },
  vulgarText: { color: palette.vulgarText },
}))
