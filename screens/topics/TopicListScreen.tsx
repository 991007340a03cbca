import { useCallback, useMemo, useState } from 'react'
import { Pressable, View } from 'react-native'
import { useBrowseSort } from '@/lib/browse/sort'
import type { SearchResult } from '@/lib/dictionary/entry'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import type { TopicItem } from '@/lib/topics/library'
import {
  countGroups,
  listedItems,
  pageSortMenu,
  shownItems,
  type Listed,
  type TopicPage,
} from '@/lib/topics/topic-page'
import { useTheme } from '@/lib/theme/theme'
import { useWordPane } from '@/lib/word/word-pane'
import { RailDivider } from '@/screens/browse/Rail'
import { RailedList } from '@/screens/browse/RailedList'
import { WordPaneLayout } from '@/screens/word/WordPaneLayout'
import { useCardPart } from '@/ui/card-part'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { focusedContent, useLayoutMode } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { SortControl } from '@/ui/SortControl'
import { ToggleButton } from '@/ui/ToggleButton'
import { useBackButton } from '@/ui/use-back-button'
import { useParams } from '@/ui/use-params'
import { DeckPicker } from '@/ui/words/DeckPicker'
import { useOpenFromList } from '@/ui/words/navigate-to-word'
import { HskBadge } from '@/ui/words/word-badges'
import { WordRow } from '@/ui/words/WordRow'

/** All items of a topic. */
export function TopicListScreen<Item extends TopicItem>({ page }: { page: TopicPage<Item> }) {
  const styles = useStyles()
  const { pick } = useParams<'pick'>()
  const { isTwoPane } = useLayoutMode()
  const pane = useWordPane()
  const openWord = useOpenFromList()
  const cardPart = useCardPart()
  const menu = useMemo(() => pageSortMenu(page), [page])
  const [sort, setSort] = useBrowseSort(menu, Object.keys(page.sorts[0]!)[0]!, `${page.name}_sort`)
  const [group, setGroup] = useState<string | null>(null)
  const [filed, setFiled] = useState<SearchResult | null>(null)
  useBackButton(() => isTwoPane && pane.onBackPress())

  const all = useMemo(() => listedItems(page), [page])
  const groups = useMemo(() => countGroups(page, all), [page, all])
  const rows = useMemo(() => shownItems(page, all, group, sort), [page, all, group, sort])
  const picked = all.find(({ word }) => word.id === pick)

  const renderRow = useCallback(
    ({ item, word }: Listed<Item>, index: number) => (
      <WordRow
        word={word}
        level={!!word.hsk && <HskBadge level={word.hsk} />}
        hideTopic
        cardPart={cardPart(index, rows.length)}
        onPress={() => openWord(word)}
        onLongPress={() => setFiled(word)}
      >
        <ScaledText numberOfLines={2} style={styles.desc}>
          {item.desc}
        </ScaledText>
      </WordRow>
    ),
    [styles, cardPart, rows.length, openWord],
  )
  return (
    <WordPaneLayout pane={pane} enabled={isTwoPane}>
      <PageHeader title={page.title} />
      <RailedList
        band={
          <View style={styles.band}>
            {picked ? (
              <TodaysPick listed={picked} onPress={() => openWord(picked.word)} />
            ) : (
              <ScaledText style={styles.about}>
                <ScaledText style={styles.count}>
                  {all.length.toLocaleString()} {page.nouns[all.length === 1 ? 0 : 1]}
                </ScaledText>
                {` · ${page.about}`}
              </ScaledText>
            )}
          </View>
        }
        rail={
          <>
            <SortControl menu={menu} sort={sort} onSelect={setSort} />
            <RailDivider />
            <ToggleButton
              text={`All ${all.length.toLocaleString()}`}
              on={group === null}
              onPress={() => setGroup(null)}
            />
            {groups.map(({ key, name, count }) => (
              <ToggleButton
                key={key}
                text={`${name} ${count.toLocaleString()}`}
                on={group === key}
                onPress={() => setGroup(key)}
              />
            ))}
          </>
        }
        listKey={`${sort}|${group}`}
        rows={rows}
        keyOf={({ word }) => word.id}
        renderRow={renderRow}
        rowHeight={112}
      />
      <DeckPicker word={filed} onClose={() => setFiled(null)} />
    </WordPaneLayout>
  )
}

type PickProps = { listed: Listed<TopicItem>; onPress: () => void }

function TodaysPick({ listed: { item, word }, onPress }: PickProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.pick, pressed && styles.pressed]}
    >
      <View style={styles.pickTexts}>
        <View style={styles.label}>
          <Icon name="today-outline" size={13} color={palette.accentText} />
          <ScaledText style={styles.labelText}>Today’s pick</ScaledText>
        </View>
        <ScaledText style={styles.pinyin}>
          <ScaledText style={styles.name}>{word.simplified}</ScaledText> {keepPinyinTogether(word.pinyin)}
        </ScaledText>
        <ScaledText numberOfLines={3} style={styles.pickDesc}>
          {item.desc}
        </ScaledText>
      </View>
      <Icon name="chevron-forward" size={18} color={palette.textFaint} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  band: { borderBottomWidth: 1, borderBottomColor: palette.divider, backgroundColor: palette.railBg },
  about: {
    ...focusedContent,
    paddingVertical: 14,
    paddingHorizontal: 16,
    fontSize: 14,
    lineHeight: 20,
    color: palette.textSecondary,
  },
  count: { fontWeight: '700', color: palette.text },
  pick: {
    ...focusedContent,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 16,
  },
  pressed: { opacity: 0.6 },
  pickTexts: { flex: 1, gap: 2 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  labelText: {
    fontSize: 12,
    fontWeight: '600',
    letterSpacing: 0.4,
    textTransform: 'uppercase',
    color: palette.accentText,
  },
  pinyin: { fontSize: 15, lineHeight: 30, color: palette.accentText },
  name: { fontSize: 22, fontWeight: '700', color: palette.text },
  pickDesc: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  desc: { marginTop: 4, fontSize: 13, lineHeight: 18, color: palette.textMuted },
}))
