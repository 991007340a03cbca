import { LinearGradient } from 'expo-linear-gradient'
import { useState, type ReactNode } from 'react'
import { Pressable, ScrollView, Text, View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntriesLightCached } from '@/lib/dictionary/lookup'
import type { RoundOutcome } from '@/lib/study/practice'
import { PRACTICE_MODES } from '@/lib/study/practice-modes'
import { QUICK_ROUND_SIZE } from '@/lib/study/practice-sources'
import type { Palette } from '@/lib/theme/palettes'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from '@/ui/Icon'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { useAnnounced } from '@/ui/use-announced'
import { WordPopup } from '@/ui/words/popup/WordPopup'
import { CardAction, CardActions } from './CardActions'
import { Confetti } from './Confetti'
import { KnownWords, MissedWords } from './ResultWords'
import { ScoreRing } from './ScoreRing'

type Props = {
  outcome: RoundOutcome
  /** The words came from a list that everybody has. */
  fromList: boolean
  onAnotherRound: () => void
  onDrill: (missed: string[]) => void
  onDone: () => void
  onFollow: (listId: string) => void
}

/** How a round went, and what can follow it. */
export function RoundResults({ outcome, fromList, onAnotherRound, onDrill, onDone, onFollow }: Props) {
  const styles = useStyles()
  const [word, setWord] = useState<SearchResult | null>(null)
  const { result, offer, waiting } = outcome
  const missed = result.wrongWords
  const known = result.practicedWords.filter((id) => !missed.includes(id))

  const done = { title: 'Done', onPress: onDone }
  const next = () => {
    if (fromList) return { title: `${QUICK_ROUND_SIZE} more`, icon: 'play', onPress: onAnotherRound } as const
    if (missed.length > 0)
      return { title: `Practice ${missed.length}`, icon: 'repeat', onPress: () => onDrill(missed) } as const
    return waiting > 0 && ({ title: 'Another round', icon: 'play', onPress: onAnotherRound } as const)
  }
  const primary = next()
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={[styles.body, { paddingBottom: 16 + useTabBarInset() }]}>
        <ScoreCard outcome={outcome}>
          {primary ? (
            <>
              <CardAction {...primary} primary />
              <CardAction {...done} />
            </>
          ) : (
            <CardAction {...done} icon="checkmark" primary />
          )}
        </ScoreCard>
        {offer && <Offer label={offer.label} onPress={() => onFollow(offer.id)} />}
        <MissedWords words={lookupEntriesLightCached(missed)} onWord={setWord} />
        <KnownWords
          words={lookupEntriesLightCached(known)}
          startsOpen={missed.length === 0}
          onWord={setWord}
        />
      </ScrollView>
      {missed.length === 0 && <Confetti />}
      <WordPopup word={word} onClose={() => setWord(null)} />
    </View>
  )
}

function scoreBand(accuracy: number, palette: Palette): { title: string; color: string } {
  if (accuracy >= 95) return { title: 'Locked in.', color: palette.accentText }
  if (accuracy >= 80) return { title: 'Great round.', color: palette.success }
  if (accuracy >= 60) return { title: 'Solid practice.', color: palette.textNeutral }
  if (accuracy >= 40) return { title: 'Worth another pass.', color: palette.accentText }
  return { title: 'Run it back.', color: palette.danger }
}

function ScoreCard({ outcome, children }: { outcome: RoundOutcome; children: ReactNode }) {
  const styles = useStyles()
  const { result, accuracy, mode } = outcome
  const { icon, inResults } = PRACTICE_MODES[mode]
  const band = scoreBand(accuracy, useTheme())
  const correct = `${result.total - result.wrongWords.length} / ${result.total}`
  useAnnounced(`${band.title} ${accuracy}%. Correct: ${correct}`)
  return (
    <View style={styles.card}>
      <LinearGradient
        colors={[`${band.color}14`, `${band.color}00`]}
        locations={[0, 0.55]}
        style={styles.wash}
      />
      <View style={styles.score}>
        <BestBadge outcome={outcome} color={band.color} />
        <ScoreRing accuracy={accuracy} {...band} />
      </View>
      <Figure icon="checkmark-circle-outline" label="Correct" value={correct} />
      <Figure icon="time-outline" label="Time" value={formatElapsed(result.elapsedMs)} />
      {result.retries > 0 && <Figure icon="repeat" label="Retries" value={String(result.retries)} />}
      {inResults && <Figure icon={icon} label="Mode" value={inResults} />}
      <Comparison outcome={outcome} />
      <CardActions>{children}</CardActions>
    </View>
  )
}

function formatElapsed(ms: number): string {
  const seconds = Math.max(0, Math.round(ms / 1000))
  return seconds < 60 ? `${seconds}s` : `${Math.floor(seconds / 60)}m ${seconds % 60}s`
}

function BestBadge({ outcome: { accuracy, deckBest }, color }: { outcome: RoundOutcome; color: string }) {
  const palette = useTheme()
  const styles = useStyles()
  if (!deckBest || accuracy <= (deckBest.prevBest ?? -1)) return null
  const [icon, text, fill]: [IconName, string, string] =
    deckBest.prevBest === undefined
      ? ['sparkles', 'First round', color]
      : ['trophy', `New best · ↑${accuracy - deckBest.prevBest}%`, palette.success]
  return (
    <View style={[styles.badge, { backgroundColor: fill }]}>
      <Icon name={icon} size={12} color={palette.onFill} />
      <Text style={styles.badgeText}>{text}</Text>
    </View>
  )
}

function Figure({ icon, label, value }: { icon: IconName; label: string; value: string }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.figure}>
      <Icon name={icon} size={16} color={palette.textMuted} />
      <Text style={styles.figureLabel}>{label}</Text>
      <Text style={styles.figureValue}>{value}</Text>
    </View>
  )
}

/** How the learner stands, or how the round compares with the deck's best. */
function Comparison({ outcome: { summary, deckBest, accuracy } }: { outcome: RoundOutcome }) {
  const styles = useStyles()
  const best = deckBest?.prevBest
  if (summary) return <Text style={styles.comparison}>{summary}</Text>
  if (best === undefined || accuracy > best) return null
  if (accuracy === best) return <Text style={[styles.comparison, styles.matched]}>matches your best</Text>
  return (
    <Text style={styles.comparison}>
      {best - accuracy}% below your best ({best}%)
    </Text>
  )
}

function Offer({ label, onPress }: { label: string; onPress: () => void }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.card, styles.offer, pressed && styles.pressed]}
    >
      <Text numberOfLines={1} style={styles.offerText}>
        Learn {label.replace(/^All /, 'all ')} in small rounds
      </Text>
      <Icon name="chevron-forward" size={18} color={palette.textMuted} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  page: { flex: 1 },
  body: { ...focusedContent, gap: 20, padding: 16 },
  card: {
    borderWidth: 1,
    borderRadius: 16,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    overflow: 'hidden',
  },
  wash: { position: 'absolute', inset: 0 },
  score: { gap: 14, paddingTop: 20, paddingBottom: 16 },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
  },
  badgeText: {
    fontSize: 11,
    fontWeight: '700',
    letterSpacing: 0.5,
    textTransform: 'uppercase',
    color: palette.onFill,
  },
  figure: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32, paddingHorizontal: 20 },
  figureLabel: { flex: 1, fontSize: 14, color: palette.textSecondary },
  figureValue: { fontSize: 15, fontWeight: '600', fontVariant: ['tabular-nums'], color: palette.text },
  comparison: {
    marginTop: 10,
    marginHorizontal: 20,
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: palette.divider,
    fontSize: 13,
    textAlign: 'center',
    color: palette.textSecondary,
  },
  matched: { color: palette.success },
  pressed: { opacity: 0.6 },
  offer: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 52, paddingHorizontal: 16 },
  offerText: { flex: 1, fontSize: 15, fontWeight: '500', color: palette.text },
}))
