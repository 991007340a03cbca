import type { LegendListRef } from '@legendapp/list/react-native'
import { useMemo, useRef, useState } from 'react'
import { Pressable, View } from 'react-native'
import { radicalPage, type RadicalChoice } from '@/lib/browse/radical-page'
import { RADICAL_SORT_MENU, useBrowseSort } from '@/lib/browse/sort'
import { kangxiBadge } from '@/lib/dictionary/categories'
import type { SearchResult } from '@/lib/dictionary/entry'
import { getRadicalChars, type RadicalChar } from '@/lib/dictionary/radicals'
import { useWordPane } from '@/lib/word/word-pane'
import { WordPaneLayout } from '@/screens/word/WordPaneLayout'
import { BlankPage } from '@/ui/BlankPage'
import { useCardPart } from '@/ui/card-part'
import { ScaledText } from '@/ui/font-scale'
import { focusedContent, useLayoutMode, useTabBarInset } from '@/ui/layout'
import { LongList } from '@/ui/LongList'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { SortControl } from '@/ui/SortControl'
import { ToggleButton } from '@/ui/ToggleButton'
import { useBackButton } from '@/ui/use-back-button'
import { useParams } from '@/ui/use-params'
import { CategoryBadge } from '@/ui/words/ListBadge'
import { useOpenFromList } from '@/ui/words/navigate-to-word'
import { RadicalPicture } from '@/ui/words/RadicalPicture'
import { TappableText } from '@/ui/words/TappableText'
import { FrequencyBadge, HskBadge } from '@/ui/words/word-badges'
import { WordLines } from '@/ui/words/WordLines'
import { useFirstRows } from './use-first-rows'

/** The characters that are filed under a radical. */
export function RadicalScreen() {
  const { char, form } = useParams<'char' | 'form'>()
  return char ? <RadicalCharacters key={`${char} ${form}`} char={char} initialForm={form} /> : <BlankPage />
}

function RadicalCharacters({ char, initialForm }: { char: string; initialForm?: string }) {
  const styles = useStyles()
  const inset = useTabBarInset()
  const { isTwoPane } = useLayoutMode()
  const pane = useWordPane()
  const openWord = useOpenFromList()
  const cardPart = useCardPart()
  const list = useRef<LegendListRef>(null)
  const [sort, setSort] = useBrowseSort(RADICAL_SORT_MENU, 'frequency')
  const [form, setForm] = useState(initialForm)
  useBackButton(() => isTwoPane && pane.onBackPress())

  const { title, number, choices } = useMemo(() => radicalPage(char), [char])
  const characters = useMemo(() => getRadicalChars(char, form, sort), [char, form, sort])
  const [first, more] = useFirstRows(characters)
  const sortBy = (key: string) => {
    setSort(key)
    void list.current?.scrollToOffset({ offset: 0, animated: false })
  }
  const count = choices.find((choice) => choice.form === form)?.count ?? 0

  return (
    <WordPaneLayout pane={pane} enabled={isTwoPane}>
      <PageHeader title={title}>
        <View style={styles.badge}>
          <CategoryBadge badge={number ? { ...kangxiBadge, label: `Kangxi #${number}` } : kangxiBadge} caps />
        </View>
      </PageHeader>
      <LongList
        ref={list}
        data={first}
        keyExtractor={({ id }) => id}
        renderItem={({ item, index }) => (
          <Pressable
            role="button"
            onPress={() => openWord(item)}
            style={({ pressed }) => [
              cardPart(index, characters.length),
              styles.row,
              pressed && styles.pressed,
            ]}
          >
            <RadicalPicture entry={item} radical={char} form={form ?? char} />
            <View style={styles.word}>
              <CharacterLines character={item} />
            </View>
          </Pressable>
        )}
        recycleItems
        estimatedItemSize={72}
        ListHeaderComponent={
          <View style={styles.header}>
            <View style={styles.top}>
              <ScaledText role="heading" aria-level={2} style={styles.count}>
                {count.toLocaleString()} characters
              </ScaledText>
              <SortControl menu={RADICAL_SORT_MENU} sort={sort} onSelect={sortBy} />
            </View>
            <Description choices={choices} form={form} openWord={openWord} />
            <Legend />
            {choices.length > 2 && (
              <View style={styles.forms}>
                {choices.map((choice) => (
                  <ToggleButton
                    key={choice.form ?? 'all'}
                    text={choiceLabel(choice)}
                    on={choice.form === form}
                    onPress={() => setForm(choice.form === form ? undefined : choice.form)}
                  />
                ))}
              </View>
            )}
          </View>
        }
        onEndReached={more}
        onEndReachedThreshold={0.6}
        style={styles.list}
        contentContainerStyle={[styles.content, { paddingBottom: inset }]}
      />
    </WordPaneLayout>
  )
}

const choiceLabel = ({ form = 'All', position, count }: RadicalChoice) =>
  [form, position, count.toLocaleString()].filter(Boolean).join(' ')

const CharacterLines = ({ character }: { character: RadicalChar }) => (
  <WordLines entry={character} showTraditional={false}>
    {character.hsk && <HskBadge level={character.hsk} />}
    <FrequencyBadge word={character} />
  </WordLines>
)

type DescriptionProps = {
  choices: RadicalChoice[]
  form: string | undefined
  openWord: (word: SearchResult) => void
}

/** As high as the longest of them, so that the list stays in its place when another one is shown. */
function Description({ choices, form, openWord }: DescriptionProps) {
  const styles = useStyles()
  const shown = choices.find((choice) => choice.form === form)
  if (!shown?.description) return null
  return (
    <View style={styles.descriptions}>
      {choices.map((choice) => (
        <View
          key={choice.form ?? 'all'}
          aria-hidden={choice !== shown}
          style={[styles.layer, choice !== shown && styles.hidden]}
        >
          {choice === shown ? (
            <TappableText text={choice.description} style={styles.description} onNavigate={openWord} />
          ) : (
            <ScaledText style={styles.description}>{choice.description}</ScaledText>
          )}
        </View>
      ))}
    </View>
  )
}

function Legend() {
  const styles = useStyles()
  return (
    <View>
      <View style={styles.legend}>
        <View style={[styles.swatch, styles.inside]} />
        <ScaledText style={styles.legendText}>orange strokes = the radical inside the character</ScaledText>
      </View>
      <View style={styles.legend}>
        <View style={[styles.swatch, styles.filed]} />
        <ScaledText style={styles.legendText}>
          <ScaledText style={styles.indigo}>whole character indigo</ScaledText> = filed under this radical by
          convention
        </ScaledText>
      </View>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  list: { flex: 1 },
  // in a browser this is no flex item
  content: { ...focusedContent, marginLeft: 'auto', marginRight: 'auto' },
  badge: { paddingRight: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  word: { flex: 1 },
  pressed: { opacity: 0.6 },
  header: { gap: 12, paddingVertical: 12, paddingHorizontal: 16 },
  top: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  count: { fontSize: 17, fontWeight: '700', color: palette.text },
  // each begins where the one before does
  descriptions: { flexDirection: 'row', overflow: 'hidden' },
  layer: { flexShrink: 0, width: '100%', marginRight: '-100%' },
  hidden: { opacity: 0, pointerEvents: 'none' },
  description: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  legend: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  swatch: { width: 10, height: 10, borderRadius: 3 },
  inside: { backgroundColor: palette.accentLight },
  filed: { backgroundColor: palette.info },
  legendText: { flex: 1, fontSize: 13, lineHeight: 19, color: palette.textMuted },
  indigo: { color: palette.info },
  forms: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
}))
