import { useMemo } from 'react'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import { pushOnce } from '@/lib/navigation/push-once'
import { allTopics, type TopicTile } from '@/lib/topics/topics'
import { useTheme } from '@/lib/theme/theme'
import { useWordPane } from '@/lib/word/word-pane'
import { WordPaneLayout } from '@/screens/word/WordPaneLayout'
import { CardRows, wholeRow } from '@/ui/Card'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { focusedContent, useLayoutMode, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { TopicPicture } from '@/ui/topics/TopicPicture'
import { useBackButton } from '@/ui/use-back-button'
import { useLocalDay } from '@/ui/use-local-day'

const THUMB = 56

/** All topics, each with its item of the day. */
export function TopicsScreen() {
  const styles = useStyles()
  const inset = useTabBarInset()
  const { isTwoPane } = useLayoutMode()
  const pane = useWordPane()
  const day = useLocalDay()
  const topics = useMemo(() => allTopics(day), [day])
  useBackButton(() => isTwoPane && pane.onBackPress())
  return (
    <WordPaneLayout pane={pane} enabled={isTwoPane}>
      <PageHeader title="Topics" />
      <ScrollView contentContainerStyle={[focusedContent, styles.content, { paddingBottom: 16 + inset }]}>
        <CardRows>
          {topics.map((topic) => (
            <TopicRow key={topic.key} topic={topic} />
          ))}
        </CardRows>
      </ScrollView>
    </WordPaneLayout>
  )
}

function TopicRow({ topic }: { topic: TopicTile }) {
  const palette = useTheme()
  const styles = useStyles()
  const { key, title, pick, total, path } = topic
  const today = pick ? `. Today: ${pick.word.simplified}` : ''
  return (
    <Pressable
      role="button"
      aria-label={`${title}, ${total.toLocaleString()}${today}`}
      onPress={() => pushOnce(path)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={[styles.thumb, key === 'person' && styles.round]}>
        <TopicPicture
          tile={topic}
          width={THUMB - 2}
          height={THUMB - 2}
          // so small, food is known by what is in the middle
          zoom={key === 'dish' || key === 'ingredient' ? 1.3 : 1}
        />
      </View>
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        {pick && (
          <ScaledText numberOfLines={1} style={styles.pick}>
            {pick.word.simplified} <ScaledText>{keepPinyinTogether(pick.word.pinyin)}</ScaledText>
          </ScaledText>
        )}
      </View>
      <Text style={styles.total}>{total.toLocaleString()}</Text>
      <Icon name="chevron-forward" size={18} color={palette.textFaint} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  content: { padding: 16 },
  row: { ...wholeRow, flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 76 },
  pressed: { opacity: 0.6 },
  thumb: {
    width: THUMB,
    height: THUMB,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.cardBorder,
    backgroundColor: palette.accentDim,
  },
  round: { borderRadius: THUMB / 2 },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 17, fontWeight: '600', color: palette.text },
  pick: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  total: { fontSize: 14, color: palette.textMuted },
}))
