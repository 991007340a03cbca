import { useMemo } from 'react'
import { Pressable, Text, View } from 'react-native'
import { showConfirm } from '@/lib/alerts'
import type { SearchResult } from '@/lib/dictionary/entry'
import { lookupEntriesLightCached } from '@/lib/dictionary/lookup'
import { useFirstRun } from '@/lib/start-up/first-run'
import { useWordHistory } from '@/lib/word/word-history'
import { FadingScrollView } from '@/ui/FadingScrollView'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle, TitleTextLink } from '@/ui/SectionTitle'
import { spoken } from '@/ui/spoken'

/** Something to look up for somebody who hasn't yet. The cat is kavlo's mascot. */
const STARTER_WORDS = ['你好', '谢谢', '茶', '猫']

type Props = { openEntry: (entry: SearchResult) => void }

/** The words that were looked up last. */
export function RecentWords({ openEntry }: Props) {
  const styles = useStyles()
  const { history, clearHistory } = useWordHistory()
  const { starters } = useFirstRun()

  if (history.length > 0) {
    const clear = async () => {
      const message = `This will remove all ${history.length} recent entries. This cannot be undone.`
      if (await showConfirm('Clear recent history?', message, 'Clear', { destructive: true })) clearHistory()
    }
    return (
      <View>
        <View style={styles.inset}>
          <SectionTitle title="Recent" right={<TitleTextLink text="Clear" onPress={clear} />} />
        </View>
        <WordChips ids={history} openEntry={openEntry} />
      </View>
    )
  }
  if (!starters) return null
  return (
    <View>
      <View style={styles.inset}>
        <SectionTitle title="Recent" />
        <Text style={styles.hint}>Words you look up appear here. Try one of these.</Text>
      </View>
      <WordChips ids={STARTER_WORDS} openEntry={openEntry} />
    </View>
  )
}

function WordChips({ ids, openEntry }: Props & { ids: string[] }) {
  const styles = useStyles()
  const words = useMemo(() => lookupEntriesLightCached(ids).filter((word) => word !== null), [ids])
  return (
    <FadingScrollView first={ids[0]} contentContainerStyle={styles.chips}>
      {words.map((word) => (
        <Pressable
          key={word.id}
          role="button"
          onPress={() => openEntry(word)}
          style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
        >
          <Text {...spoken(word.simplified)} style={styles.characters}>
            {word.simplified}
          </Text>
          <Text {...spoken(word.pinyin)} style={styles.pinyin}>
            {word.pinyin}
          </Text>
        </Pressable>
      ))}
    </FadingScrollView>
  )
}

const useStyles = makeStyles((palette) => ({
  inset: { paddingHorizontal: 16 },
  hint: { marginTop: -4, marginBottom: 12, fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  chips: { gap: 8, paddingHorizontal: 16 },
  chip: {
    alignItems: 'center',
    gap: 2,
    minWidth: 64,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.7 },
  characters: { fontSize: 20, lineHeight: 27, fontWeight: '600', color: palette.text },
  pinyin: { fontSize: 13, lineHeight: 18, color: palette.accentText },
}))
