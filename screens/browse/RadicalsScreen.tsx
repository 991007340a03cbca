import { useMemo, useRef } from 'react'
import { FlatList, Pressable, View } from 'react-native'
import { KANGXI_SORT_MENU, useBrowseSort } from '@/lib/browse/sort'
import { kangxiBadge } from '@/lib/dictionary/categories'
import { getKangxiRadicals, KANGXI_SORTS, type RadicalTile } from '@/lib/dictionary/radicals'
import { pushOnce } from '@/lib/navigation/push-once'
import { ScaledText } from '@/ui/font-scale'
import { focusedContent, useLayoutMode, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { SortControl } from '@/ui/SortControl'
import { CategoryBadge } from '@/ui/words/ListBadge'
import { pushWord } from '@/ui/words/navigate-to-word'
import { TappableText } from '@/ui/words/TappableText'

const INTRODUCTION =
  'The 214 Kangxi radicals (康熙部首) are the semantic building blocks Chinese dictionaries use to organize characters.'

/** The radicals of the Kangxi dictionary; each opens the characters that are filed under it. */
export function RadicalsScreen() {
  const styles = useStyles()
  const inset = useTabBarInset()
  const columns = useLayoutMode().isWide ? 4 : 2
  const grid = useRef<FlatList>(null)
  const [sort, setSort] = useBrowseSort(KANGXI_SORT_MENU, 'kangxi', 'radicals_sort')
  const radicals = useMemo(
    () => [...getKangxiRadicals()].sort(KANGXI_SORTS[sort as keyof typeof KANGXI_SORTS].compare),
    [sort],
  )
  const sortBy = (key: string) => {
    setSort(key)
    grid.current?.scrollToOffset({ offset: 0, animated: false })
  }
  return (
    <View style={styles.screen}>
      <PageHeader title="Kangxi radicals">
        <View style={styles.badge}>
          <CategoryBadge badge={kangxiBadge} caps />
        </View>
      </PageHeader>
      <FlatList
        ref={grid}
        key={columns}
        numColumns={columns}
        data={radicals}
        keyExtractor={({ number }) => String(number)}
        renderItem={({ item }) => <Tile radical={item} />}
        ListHeaderComponent={
          <View style={styles.header}>
            <View style={styles.top}>
              <ScaledText role="heading" aria-level={2} style={styles.count}>
                {radicals.length.toLocaleString()} radicals
              </ScaledText>
              <SortControl menu={KANGXI_SORT_MENU} sort={sort} onSelect={sortBy} />
            </View>
            <TappableText text={INTRODUCTION} style={styles.introduction} onNavigate={pushWord} />
          </View>
        }
        initialNumToRender={32}
        maxToRenderPerBatch={32}
        updateCellsBatchingPeriod={16}
        windowSize={31}
        columnWrapperStyle={styles.tiles}
        contentContainerStyle={[focusedContent, styles.content, { paddingBottom: 12 + inset }]}
      />
    </View>
  )
}

function Tile({ radical }: { radical: RadicalTile }) {
  const styles = useStyles()
  const { simplified, variants, number, pinyin, name, charCount } = radical
  return (
    <Pressable
      role="button"
      onPress={() => pushOnce(`/radical?char=${encodeURIComponent(simplified)}`)}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
    >
      <ScaledText style={styles.number}>#{number}</ScaledText>
      <ScaledText style={styles.radical}>
        {simplified} <ScaledText style={styles.variants}>{variants.join(' ')}</ScaledText>
      </ScaledText>
      <ScaledText numberOfLines={1} style={styles.name}>
        <ScaledText style={styles.pinyin}>{pinyin}</ScaledText> {name ?? `Radical ${number}`}
      </ScaledText>
      <ScaledText style={styles.chars}>{charCount.toLocaleString()} characters</ScaledText>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  screen: { flex: 1 },
  content: { gap: 8, paddingHorizontal: 16 },
  badge: { paddingRight: 8 },
  header: { gap: 12, paddingVertical: 12 },
  top: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  count: { fontSize: 17, fontWeight: '700', color: palette.text },
  introduction: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  tiles: { gap: 8 },
  tile: {
    flex: 1,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.7 },
  number: { position: 'absolute', top: 10, right: 12, fontSize: 12, color: palette.textMuted },
  radical: { fontSize: 28, lineHeight: 38, color: palette.text },
  variants: { fontSize: 20, color: palette.textMuted },
  name: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  pinyin: { color: palette.accentText },
  chars: { fontSize: 12, lineHeight: 17, color: palette.textMuted },
}))
