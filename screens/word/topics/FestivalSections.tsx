import { View } from 'react-native'
import type { Festival } from '@/lib/topics/festivals'
import { dateLine, datePhrase, isoFromLocalDay, whenTokens } from '@/lib/topics/texts/festivals'
import { otherNameMeaning } from '@/lib/topics/texts/other-names'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { AlsoCalled } from '@/ui/topics/AlsoCalled'
import { useLocalDay } from '@/ui/use-local-day'
import { About, type AboutProps } from './About'
import { DishStrip } from './DishStrip'

export const FestivalAbout = ({ item: festival, selectWord }: AboutProps<Festival>) => (
  <About
    title="About the festival"
    lead={whenTokens(festival)}
    phrase={datePhrase(festival) ?? undefined}
    above={<Dates festival={festival} />}
    text={festival.descTokens}
    selectWord={selectWord}
  >
    <AlsoCalled names={festival.aka} meaning={() => otherNameMeaning(festival)} onNavigate={selectWord} />
  </About>
)

/** The last and the next time, or today. A page left open overnight tells of the new day. */
function Dates({ festival }: { festival: Festival }) {
  const styles = useStyles()
  const pieces = dateLine(festival, isoFromLocalDay(useLocalDay()))
  return (
    pieces && (
      <View style={styles.dates}>
        {pieces.map((piece) => (
          <ScaledText key={piece} style={styles.date}>
            {piece}
          </ScaledText>
        ))}
      </View>
    )
  )
}

export const WhatPeopleEat = ({ item: { foods }, selectWord }: AboutProps<Festival>) => (
  <DishStrip title="What people eat" dishes={foods} onNavigate={selectWord} />
)

const useStyles = makeStyles((palette) => ({
  dates: { flexDirection: 'row', flexWrap: 'wrap', marginBottom: 4 },
  date: { fontSize: 14, lineHeight: 21, color: palette.textMuted },
}))
