import { View, type ViewStyle } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { LevelPair } from '@/lib/hsk/browse-list'
import { hskColor, hskLabel } from '@/lib/hsk/labels'
import type { Palette } from '@/lib/theme/palettes'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

export function HskBadge({ level }: { level: number }) {
  const styles = useStyles()
  return (
    <View style={[styles.badge, { backgroundColor: hskColor(level) }]}>
      <ScaledText style={[styles.text, styles.onFill]}>{hskLabel(level)}</ScaledText>
    </View>
  )
}

/** For a word that the syllabus lists in two levels. */
export function HskPairBadge({ pair: [low, high] }: { pair: LevelPair }) {
  const styles = useStyles()
  return (
    <View accessible aria-label={`${hskLabel(low)} and ${hskLabel(high)}`} style={styles.pair}>
      <View style={[styles.half, styles.low, { backgroundColor: hskColor(low) }]}>
        <ScaledText style={[styles.text, styles.onFill]}>{hskLabel(low)}</ScaledText>
      </View>
      <View style={[styles.half, styles.high, { backgroundColor: hskColor(high) }]}>
        <ScaledText style={[styles.text, styles.onFill]}>{hskLabel(high).slice('HSK '.length)}</ScaledText>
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

/** Whether an entry is a further reading of its characters, such as "长-zhǎng" beside "长". */
export const isAltReading = (id: string | undefined, simplified: string | undefined): boolean =>
  !!id && !!simplified && id.length > simplified.length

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
  low: { paddingLeft: 6, paddingRight: 4 },
  high: { paddingLeft: 4, paddingRight: 6 },
  text: { fontSize: 12, fontWeight: '600' },
  onFill: { color: palette.onFill },
  rank: { fontWeight: '500', color: palette.freqText, fontVariant: ['tabular-nums'] },
  vulgar: { backgroundColor: palette.vulgarBg },
  vulgarText: { color: palette.vulgarText },
}))
