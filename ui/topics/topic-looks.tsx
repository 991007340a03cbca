import { View } from 'react-native'
import { entryLibraries, entryTopic } from '@/lib/topics/entry-libraries'
import type { TopicKey } from '@/lib/topics/libraries'
import type { TopicWord } from '@/lib/topics/library'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

export const TOPIC_LOOKS: Record<TopicKey, { label: string; icon: IconName }> = {
  dish: { label: 'Dish', icon: 'restaurant-outline' },
  person: { label: 'Person', icon: 'person-outline' },
  ingredient: { label: 'Ingredient', icon: 'nutrition-outline' },
  festival: { label: 'Festival', icon: 'calendar-outline' },
  place: { label: 'Place', icon: 'location-outline' },
  animal: { label: 'Animal', icon: 'paw-outline' },
}

/** Says among the badges of a word what kind of thing it names, if it stands in the topics. */
export function TopicBadge({ word }: { word: TopicWord }) {
  const palette = useTheme()
  const styles = useStyles()
  const topic = entryTopic(word)
  if (!topic) return null
  const { label, icon } = TOPIC_LOOKS[topic]
  const alsoFood = !!entryLibraries(word).food
  return (
    <View accessible aria-label={alsoFood ? `${label} and food` : label} style={styles.tag}>
      <Icon name={icon} size={12} color={palette.textMuted} />
      <ScaledText style={styles.text}>{label}</ScaledText>
      {alsoFood && (
        <>
          <ScaledText style={styles.text}>·</ScaledText>
          <Icon name={TOPIC_LOOKS.ingredient.icon} size={12} color={palette.textMuted} />
          <ScaledText style={styles.text}>Food</ScaledText>
        </>
      )}
    </View>
  )
}

/** Stands inside a text, before what a word means. */
export function TopicIcon({ topic }: { topic: TopicKey }) {
  const palette = useTheme()
  const { label, icon } = TOPIC_LOOKS[topic]
  return (
    <ScaledText role="img" aria-label={label}>
      <Icon name={icon} size={13} color={palette.textMuted} />{' '}
    </ScaledText>
  )
}

/** Says at the head of a page which topic it lists. */
export function TopicTag({ topic }: { topic: TopicKey }) {
  const palette = useTheme()
  const styles = useStyles()
  const { label, icon } = TOPIC_LOOKS[topic]
  return (
    <View style={[styles.tag, styles.ofPage]}>
      <Icon name={icon} size={14} color={palette.textMuted} />
      <ScaledText style={[styles.text, styles.pageText]}>{label}</ScaledText>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 20,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: palette.cardBorder,
  },
  ofPage: { minHeight: 24, marginRight: 8, paddingHorizontal: 8 },
  text: { fontSize: 12, fontWeight: '500', color: palette.textSecondary },
  pageText: { fontSize: 13 },
}))
