import { useState } from 'react'
import { View } from 'react-native'
import { formatDate } from '@/lib/relative-time'
import { computeUserStats, type UserStats } from '@/lib/user-stats'
import { CardRows } from '@/ui/Card'
import { EmptyState } from '@/ui/EmptyState'
import { ScrollPage } from '@/ui/ScrollPage'
import { SectionTitle } from '@/ui/SectionTitle'
import { ValueRow } from './parts'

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
                  {rows.map(([label, value]) => (
                    <ValueRow key={label} label={label} value={value} />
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
