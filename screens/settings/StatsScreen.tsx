import { useState } from 'react'
import { Text, View } from 'react-native'
import { formatDate } from '@/lib/relative-time'
import { computeUserStats, type UserStats } from '@/lib/user-stats'
import { CardRows } from '@/ui/Card'
import { EmptyState } from '@/ui/EmptyState'
import { makeStyles } from '@/ui/make-styles'
import { ScrollPage } from '@/ui/ScrollPage'
import { SectionTitle } from '@/ui/SectionTitle'

type Row = [label: string, value: string | number]

export function StatsScreen() {
  const [stats] = useState(computeUserStats)
  return (
    <ScrollPage title="Stats" gap={24}>
      {stats.daysActive === 0 ? (
        <EmptyState
          icon="bar-chart-outline"
          title="No activity yet"
          text="Look up words, build flashcard decks, or translate to see your stats here."
        />
      ) : (
        Object.entries(sections(stats)).map(
          ([title, rows]) =>
            rows && (
              <View key={title}>
                <SectionTitle title={title} />
                <CardRows>
                  {rows.map((row) => (
                    <StatRow key={row[0]} row={row} />
                  ))}
                </CardRows>
              </View>
            ),
        )
      )}
    </ScrollPage>
  )
}

const days = (count: number) => `${count} ${count === 1 ? 'day' : 'days'}`

/** What there is nothing to say about is left out. */
function sections(stats: UserStats): Record<string, Row[] | false> {
  const { currentStreak, longestStreak, memberSince, dictionary, flashcards, translations, strokes } = stats
  return {
    Overview: [
      ['Days active', stats.daysActive],
      ['Current streak', days(currentStreak)],
      ...(longestStreak > currentStreak ? [['Longest streak', days(longestStreak)] satisfies Row] : []),
      ['Member since', memberSince ? formatDate(memberSince) : '—'],
    ],
    Dictionary: dictionary.uniqueWords > 0 && [['Words looked up', dictionary.uniqueWords.toLocaleString()]],
    Flashcards: flashcards.decks > 0 && [
      ['Decks', flashcards.decks],
      ['Cards', flashcards.cards],
      ['Practice sessions', flashcards.sessions],
      ['Cards practiced', flashcards.cardsPracticed.toLocaleString()],
    ],
    Translations: translations.total > 0 && [['Total', translations.total]],
    Strokes: strokes.charactersPracticed > 0 && [
      ['Characters practiced', strokes.charactersPracticed],
      ['Total practices', strokes.totalPractices.toLocaleString()],
    ],
  }
}

function StatRow({ row: [label, value] }: { row: Row }) {
  const styles = useStyles()
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 16, paddingVertical: 12 },
  label: { fontSize: 14, color: palette.textSecondary },
  value: { fontSize: 14, fontWeight: '600', color: palette.text },
}))
