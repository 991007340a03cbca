import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { HskBadge } from '@/ui/words/word-badges'

type Props = {
  /** Null stands for one that the dictionary has lost. */
  words: (SearchResult | null)[]
  onWord: (word: SearchResult) => void
}

export function MissedWords(props: Props) {
  const palette = useTheme()
  const styles = useStyles()
  if (props.words.length === 0) return null
  return (
    <View style={styles.list}>
      <View style={styles.head}>
        <Title text="Missed first try" color={palette.danger} count={props.words.length} />
      </View>
      <Rows missed {...props} />
    </View>
  )
}

/** These can be folded away. */
export function KnownWords({ startsOpen, ...props }: Props & { startsOpen: boolean }) {
  const palette = useTheme()
  const styles = useStyles()
  const [open, setOpen] = useState(startsOpen)
  if (props.words.length === 0) return null
  return (
    <View style={styles.list}>
      <Pressable role="button" aria-expanded={open} onPress={() => setOpen(!open)} style={styles.head}>
        <Title text="Got first try" color={palette.success} count={props.words.length} />
        <Text style={styles.fold}>{open ? 'hide' : 'show'}</Text>
        <Icon name={open ? 'chevron-up' : 'chevron-down'} size={14} color={palette.textMuted} />
      </Pressable>
      {open && <Rows {...props} />}
    </View>
  )
}

function Title({ text, color, count }: { text: string; color: string; count: number }) {
  const styles = useStyles()
  return (
    <Text role="heading" aria-level={2} style={[styles.title, { color }]}>
      {text} <Text style={styles.count}>({count})</Text>
    </Text>
  )
}

function Rows({ words, missed = false, onWord }: Props & { missed?: boolean }) {
  const styles = useStyles()
  return (
    <View style={styles.card}>
      {words
        .filter((word) => word !== null)
        .map((word, i) => (
          <Row key={word.id} word={word} missed={missed} first={i === 0} onPress={() => onWord(word)} />
        ))}
    </View>
  )
}

type RowProps = { word: SearchResult; missed: boolean; first: boolean; onPress: () => void }

function Row({ word, missed, first, onPress }: RowProps) {
  const palette = useTheme()
  const styles = useStyles()
  const [icon, color, tint] = missed
    ? (['close', palette.danger, palette.tint('danger', 0.14)] as const)
    : (['checkmark', palette.success, palette.tint('success', 0.14)] as const)
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, !first && styles.divided, pressed && styles.pressed]}
    >
      <View style={[styles.mark, { backgroundColor: tint }]}>
        <Icon name={icon} size={14} color={color} />
      </View>
      <View style={styles.texts}>
        <View style={styles.line}>
          <ScaledText style={styles.hanzi}>{word.simplified}</ScaledText>
          <ScaledText numberOfLines={1} style={styles.pinyin}>
            {word.pinyin}
          </ScaledText>
          {!!word.hsk && <HskBadge level={word.hsk} />}
        </View>
        {word.definitions.length > 0 && (
          <ScaledText numberOfLines={1} style={styles.meaning}>
            {word.definitions[0]}
          </ScaledText>
        )}
      </View>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  list: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 28, paddingHorizontal: 4 },
  title: { flex: 1, fontSize: 13, fontWeight: '700', letterSpacing: 0.5, textTransform: 'uppercase' },
  count: { fontWeight: '400', color: palette.textMuted },
  fold: { fontSize: 13, color: palette.textMuted },
  card: {
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    overflow: 'hidden',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  divided: { borderTopWidth: 1, borderTopColor: palette.divider },
  pressed: { opacity: 0.6 },
  mark: { alignItems: 'center', justifyContent: 'center', width: 24, height: 24, borderRadius: 12 },
  texts: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  hanzi: { fontSize: 18, fontWeight: '600', color: palette.text },
  pinyin: { flex: 1, fontSize: 14, color: palette.accentText },
  meaning: { fontSize: 14, color: palette.textSecondary },
}))
