import { Pressable, Text, View } from 'react-native'
import type { FanModel } from '@/lib/study/card-fan'
import type { StudyFeature } from '@/lib/study/practice-sources'
import type { StartCardView } from '@/lib/study/start-card'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { CardFan } from './CardFan'

type Props = {
  mode: StudyFeature
  onMode: (mode: StudyFeature) => void
  /** How many words are due. */
  reviewCount: string | null
  view: StartCardView
  fan: FanModel
  /** The page has been seen, so that its cards may be dealt. */
  armed: boolean
  onButton: () => void
  onFooter: () => void
}

/** What to study now: new words or a review, with the first cards of the round and the button that starts it. */
export function StartCard({ mode, onMode, reviewCount, view, fan, armed, onButton, onFooter }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const { line, button, footerLeft, footerRight } = view
  return (
    <View style={styles.card}>
      <View role="tablist" style={styles.switch}>
        <Segment label="Learn" on={mode === 'learn'} onPress={() => onMode('learn')} />
        <Segment label="Review" on={mode === 'review'} count={reviewCount} onPress={() => onMode('review')} />
      </View>
      <CardFan fan={fan} armed={armed} />
      <Text numberOfLines={1} style={styles.line}>
        {line}
      </Text>
      <Pressable
        role="button"
        disabled={!button.enabled}
        onPress={onButton}
        style={({ pressed }) => [styles.button, pressed && styles.pressed, !button.enabled && styles.off]}
      >
        <Text style={styles.buttonLabel}>{button.label}</Text>
      </Pressable>
      <Pressable
        role="button"
        aria-label={`${footerLeft}. ${footerRight}`}
        onPress={onFooter}
        style={({ pressed }) => [styles.footer, pressed && styles.pressed]}
      >
        <Text numberOfLines={1} style={styles.footerLeft}>
          {footerLeft}
        </Text>
        <Text style={styles.footerRight}>{footerRight}</Text>
        <Icon name="chevron-forward" size={16} color={palette.textMuted} />
      </Pressable>
    </View>
  )
}

type SegmentProps = { label: string; on: boolean; count?: string | null; onPress: () => void }

function Segment({ label, on, count, onPress }: SegmentProps) {
  const styles = useStyles()
  return (
    <Pressable
      role="tab"
      aria-selected={on}
      aria-label={count ? `${label}, ${count} due` : label}
      onPress={onPress}
      style={({ pressed }) => [styles.segment, on && styles.segmentOn, pressed && styles.pressed]}
    >
      <Text style={[styles.segmentLabel, on && styles.segmentLabelOn]}>{label}</Text>
      {count && (
        <View style={styles.pill}>
          <Text style={styles.pillText}>{count}</Text>
        </View>
      )}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  card: {
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    overflow: 'hidden',
  },
  pressed: { opacity: 0.7 },
  switch: { flexDirection: 'row', gap: 8, padding: 12, paddingBottom: 0 },
  segment: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 40,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: 'transparent',
  },
  segmentOn: { borderColor: palette.tint('accent', 0.4), backgroundColor: palette.accentDim },
  segmentLabel: { fontSize: 15, fontWeight: '600', color: palette.textMuted },
  segmentLabelOn: { color: palette.accentText },
  pill: {
    minWidth: 22,
    alignItems: 'center',
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderWidth: 1,
    borderRadius: 11,
    borderColor: palette.tint('accent', 0.4),
    backgroundColor: palette.tint('accent', 0.2),
  },
  pillText: { fontSize: 12, fontWeight: '700', fontVariant: ['tabular-nums'], color: palette.accentText },
  line: {
    marginTop: 8,
    paddingHorizontal: 12,
    fontSize: 15,
    fontWeight: '600',
    textAlign: 'center',
    color: palette.text,
  },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 46,
    margin: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.tint('accent', 0.4),
    backgroundColor: palette.tint('accent', 0.2),
  },
  off: { opacity: 0.4 },
  buttonLabel: { fontSize: 16, fontWeight: '600', color: palette.accentText },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 12,
    borderTopWidth: 1,
    borderTopColor: palette.divider,
  },
  footerLeft: { flex: 1, fontSize: 13, color: palette.textMuted },
  footerRight: { fontSize: 13, fontWeight: '500', color: palette.textSecondary },
}))
