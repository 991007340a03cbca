import { useState } from 'react'
import { View } from 'react-native'
import type { StudyFeature } from '@/lib/study/practice-sources'
import type { SessionDay } from '@/lib/study/study-days'
import { CardRows } from '@/ui/Card'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle, TitleTextLink } from '@/ui/SectionTitle'
import { openStudyPage, type OpenStudyPage } from '../study-navigation'
import { dayParts, DayRow, PartRow } from './history-rows'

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

  const rows = (day: SessionDay) => {
    const isOpen = day.dayStartMs === openDay
    const parts = isOpen ? dayParts(day, feature) : []
    return [
      <DayRow
        key={day.dayStartMs}
        day={day}
        feature={feature}
        isOpen={isOpen}
        onPress={() => setTapped(isOpen ? null : day.dayStartMs)}
      />,
      ...parts.map((part) => <PartRow key={part.label} {...part} openPage={openPage} />),
    ]
  }
  return separate ? (
    <View style={styles.apart}>
      {days.map((day) => (
        <CardRows key={day.dayStartMs}>{rows(day)}</CardRows>
      ))}
    </View>
  ) : (
    <CardRows>{days.map(rows)}</CardRows>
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

const useStyles = makeStyles(() => ({ apart: { gap: 8 } }))
