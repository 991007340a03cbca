import { Pressable, View } from 'react-native'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import { LIBRARIES, type TopicKey } from '@/lib/topics/libraries'
import type { LibraryPhoto } from '@/lib/topics/library'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText, useFontScale } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { focusedContent } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { CoverPhoto } from '@/ui/photos/CoverPhoto'
import { TOPIC_LOOKS } from '@/ui/topics/topic-looks'

export const TODAYS_PICK = "Today's pick"

type Props = {
  topic: TopicKey
  photo: LibraryPhoto | undefined
  name: string
  pinyin: string
  desc: string
  label?: string
  labelIcon?: IconName
  onPress: () => void
}

/** One item that stands out at the head of a topic's list. */
export function TodaysPickBand({ topic, photo, name, pinyin, desc, onPress, ...props }: Props) {
  const { label = TODAYS_PICK, labelIcon = 'today-outline' } = props
  const palette = useTheme()
  const styles = useStyles()
  const { s } = useFontScale()
  // as high as all its lines, of which an item may lack some
  const height = 16 + s(16) + 2 + s(22) + s(18) + 1 + 2 * s(18)
  const width = Math.round((height * 4) / 3)
  return (
    <View style={styles.band}>
      <Pressable
        role="button"
        aria-label={`${label}: ${name}${pinyin && `, ${pinyin}`}${desc && `. ${desc}`}`}
        onPress={onPress}
        style={({ pressed }) => [styles.content, { height }, pressed && styles.pressed]}
      >
        <View style={[styles.photo, { width, height }]}>
          {photo ? (
            <CoverPhoto library={LIBRARIES[topic].page.name} photo={photo} width={width} height={height} />
          ) : (
            <Icon name={TOPIC_LOOKS[topic].icon} size={28} color={palette.textFaint} />
          )}
        </View>
        <View style={styles.texts}>
          <View style={styles.label}>
            <Icon name={labelIcon} size={12} color={palette.accentText} />
            <ScaledText numberOfLines={1} style={styles.labelText}>
              {label}
            </ScaledText>
          </View>
          <ScaledText numberOfLines={1} style={styles.name}>
            {name}
          </ScaledText>
          {!!pinyin && (
            <ScaledText numberOfLines={1} style={styles.pinyin}>
              {keepPinyinTogether(pinyin)}
            </ScaledText>
          )}
          {!!desc && (
            <ScaledText numberOfLines={2} style={styles.desc}>
              {desc}
            </ScaledText>
          )}
        </View>
        <Icon name="chevron-forward" size={18} color={palette.textFaint} />
      </Pressable>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  band: { borderBottomWidth: 1, borderBottomColor: palette.divider, backgroundColor: palette.railBg },
  content: { ...focusedContent, flexDirection: 'row', alignItems: 'center', gap: 12, paddingRight: 12 },
  pressed: { opacity: 0.6 },
  photo: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: palette.card,
  },
  texts: { flex: 1, minWidth: 0, justifyContent: 'center', paddingVertical: 8 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  labelText: {
    flexShrink: 1,
    fontSize: 11,
    lineHeight: 16,
    fontWeight: '600',
    letterSpacing: 0.4,
    textTransform: 'uppercase',
    color: palette.accentText,
  },
  name: { marginTop: 2, fontSize: 18, lineHeight: 22, fontWeight: '700', color: palette.text },
  pinyin: { fontSize: 14, lineHeight: 18, color: palette.accentText },
  desc: { marginTop: 1, fontSize: 13, lineHeight: 18, color: palette.textSecondary },
}))
