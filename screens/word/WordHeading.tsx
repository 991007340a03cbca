import { useMemo } from 'react'
import { View } from 'react-native'
import type { SearchResult, Word } from '@/lib/dictionary/entry'
import { lookupAllReadingsLight } from '@/lib/dictionary/lookup'
import { twoLevelNote } from '@/lib/hsk/about'
import { hskSecondLevel } from '@/lib/hsk/data'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { TopicBadge } from '@/ui/topics/topic-looks'
import { FrequencyBadge, HskBadge, HskPairBadge, TypeBadge, VulgarBadge } from '@/ui/words/word-badges'
import type { PageActions } from './page-actions'

type Props = { word: Word; selectWord: PageActions['selectWord'] }

/** How a word is written and read, and how common it is. */
export function WordHeading({ word, selectWord }: Props) {
  const styles = useStyles()
  const { id, simplified, traditional } = word
  const secondLevel = hskSecondLevel(id)
  return (
    <View style={styles.heading}>
      <View style={styles.forms}>
        <ScaledText selectable style={styles.simplified}>
          {simplified}
        </ScaledText>
        {traditional !== simplified && (
          <ScaledText selectable style={styles.traditional}>
            {traditional}
          </ScaledText>
        )}
      </View>
      <Readings word={word} onSelect={selectWord} />
      <View style={styles.badges}>
        {word.type && <TypeBadge type={word.type} />}
        <TopicBadge word={word} />
        {!!word.hsk &&
          (secondLevel ? (
            <HskPairBadge pair={[word.hsk, secondLevel.level]} size="page" />
          ) : (
            <HskBadge level={word.hsk} />
          ))}
        <FrequencyBadge word={word} />
        {word.vulgar && <VulgarBadge />}
      </View>
      {secondLevel && <ScaledText style={styles.note}>{twoLevelNote(secondLevel)}</ScaledText>}
    </View>
  )
}

/** The pinyin, and the other ways to read the same characters. */
function Readings({ word, onSelect }: { word: Word; onSelect: (reading: SearchResult) => void }) {
  const styles = useStyles()
  const others = useMemo(
    () => lookupAllReadingsLight(word.simplified).filter(({ id }) => id !== word.id),
    [word],
  )
  return (
    <ScaledText style={styles.pinyin}>
      {word.pinyin}
      {others.map((reading) => (
        <ScaledText key={reading.id} style={styles.separator}>
          {'  /  '}
          <ScaledText role="link" onPress={() => onSelect(reading)} style={styles.otherReading}>
            {reading.pinyin}
          </ScaledText>
        </ScaledText>
      ))}
    </ScaledText>
  )
}

const useStyles = makeStyles((palette) => ({
  heading: { marginTop: 8, paddingHorizontal: 16 },
  forms: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 14 },
  simplified: { fontSize: 48, fontWeight: '600', color: palette.text },
  traditional: { fontSize: 32, color: palette.textMuted },
  pinyin: { fontSize: 20, lineHeight: 30, color: palette.accentText },
  separator: { color: palette.textFaint },
  otherReading: {
    color: palette.textSecondary,
    textDecorationLine: 'underline',
    textDecorationStyle: 'dotted',
  },
  badges: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6, marginTop: 10 },
  note: { marginTop: 10, fontSize: 13, lineHeight: 19, color: palette.textMuted },
}))
