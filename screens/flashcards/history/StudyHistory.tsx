import { useState } from 'react'
import { View } from 'react-native'
import type { StudyFeature } from '@/lib/study/practice-sources'
import type { SessionDay } from '@/lib/study/study-days'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle, TitleTextLink } from '@/ui/SectionTitle'
import { openStudyPage, type OpenStudyPage } from '../study-navigation'
import { HistoryDay } from './HistoryDay'

type Props = {
  days: SessionDay[]
  feature: StudyFeature
  /** Whether the latest day is open at first. */
  openFirst: boolean
  /** Gives each day a card of its own. */
  separate?: boolean
  openPage?: OpenStudyPage
}

/** Past days with their rounds. One day at a time is open. */
export function StudyHistory({ days, feature, openFirst, separate, openPage = openStudyPage }: Props) {
  const styles = useStyles()
  /** Undefined until a day is tapped. */
  const [tapped, setTapped] = useState<number | null>()
  const openDay = tapped === undefined && openFirst ? days[0]?.dayStartMs : tapped
  return (
    <View style={separate ? styles.apart : styles.card}>
      {days.map((day, i) => {
        const isOpen = day.dayStartMs === openDay
        return (
          <View key={day.dayStartMs} style={separate ? styles.card : i > 0 && styles.divider}>
            <HistoryDay
              day={day}
              feature={feature}
              isOpen={isOpen}
              onPress={() => setTapped(isOpen ? null : day.dayStartMs)}
              openPage={openPage}
            />
          </View>
        )
      })}
    </View>
  )
}

const RECENT_DAYS = 3

/** The latest days, under a title that leads to all. Without any there is nothing to show. */
export function RecentHistory({ days, feature, openPage = openStudyPage }: Omit<Props, 'openFirst'>) {
  if (days.length === 0) return null
  return (
    <View>
      <SectionTitle
        title="History"
        right={<TitleTextLink text="View all" onPress={() => openPage({ page: 'history', feature })} />}
      />
      <StudyHistory
        days={days.slice(0, RECENT_DAYS)}
        feature={feature}
        openFirst={feature === 'learn'}
        openPage={openPage}
      />
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  apart: { gap: 8 },
  card: {
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    overflow: 'hidden',
  },
  divider: { borderTopWidth: 1, borderTopColor: palette.divider },
}))
