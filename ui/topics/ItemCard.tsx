import { useMemo } from 'react'
import { Pressable, View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import { lookupEntryLight } from '@/lib/dictionary/lookup'
import { cardLine } from '@/lib/topics/card-lines'
import { libraryTopic, type EntryLibraries } from '@/lib/topics/entry-libraries'
import { isoFromLocalDay } from '@/lib/topics/texts/festivals'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { useLocalDay } from '@/ui/use-local-day'
import { TOPIC_LOOKS } from './topic-looks'

type Props = {
  libraries: EntryLibraries
  onPress: (word: SearchResult) => void
}

/** Leads from another name of a topic's item to the word that tells about it. */
export function ItemCard({ libraries, onPress }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const day = useLocalDay()
  const topic = libraryTopic(libraries)
  const entry = topic && libraries[topic]!.entry
  const word = useMemo(() => entry && lookupEntryLight(entry), [entry])
  if (!topic || !word) return null
  const line = cardLine(libraries, isoFromLocalDay(day))
  return (
    <Pressable
      role="button"
      onPress={() => onPress(word)}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <View style={styles.thumb}>
        <Icon name={TOPIC_LOOKS[topic].icon} size={20} color={palette.textFaint} />
      </View>
      <View style={styles.texts}>
        <ScaledText numberOfLines={2} style={styles.pinyin}>
          <ScaledText style={styles.name}>{word.simplified}</ScaledText>{' '}
          <ScaledText>{keepPinyinTogether(word.pinyin)}</ScaledText>
        </ScaledText>
        {!!line && <ScaledText style={styles.line}>{line}</ScaledText>}
      </View>
      <Icon name="chevron-forward" size={18} color={palette.textFaint} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 12,
    padding: 10,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.7 },
  thumb: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: palette.bg,
  },
  texts: { flex: 1, minWidth: 0 },
  name: { fontSize: 17, fontWeight: '600', color: palette.text },
  pinyin: { fontSize: 14, lineHeight: 24, color: palette.accentText },
  line: { fontSize: 13, lineHeight: 18, color: palette.textMuted },
}))
