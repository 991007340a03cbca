import { useCallback, useMemo, useState } from 'react'
import type { AboutFocus } from '@/lib/browse/about/about'
import { useBrowseSort } from '@/lib/browse/sort'
import { findWordList, type ListParams, type WordList, type WordListItem } from '@/lib/browse/word-lists'
import { freqBandLabel } from '@/lib/database/browse-counts'
import { findCategory } from '@/lib/dictionary/categories'
import { HSK_KIND_LABEL, HSK_KINDS, hskKindCounts, type HskKind } from '@/lib/hsk/browse-list'
import { useWordPane } from '@/lib/word/word-pane'
import { WordPaneLayout } from '@/screens/word/WordPaneLayout'
import { BlankPage } from '@/ui/BlankPage'
import { useCardPart } from '@/ui/card-part'
import { useLayoutMode } from '@/ui/layout'
import { SortControl } from '@/ui/SortControl'
import { ToggleButton } from '@/ui/ToggleButton'
import { useBackButton } from '@/ui/use-back-button'
import { useParams } from '@/ui/use-params'
import { DeckPicker } from '@/ui/words/DeckPicker'
import { BandBadge, CategoryBadge, LevelBadge } from '@/ui/words/ListBadge'
import { useOpenFromList } from '@/ui/words/navigate-to-word'
import { HskBadge, HskPairBadge } from '@/ui/words/word-badges'
import { WordRow } from '@/ui/words/WordRow'
import { AboutButton } from './AboutButton'
import { ListBand } from './ListBand'
import { levelPage, ListNavBar } from './ListNavBar'
import { RailDivider } from './Rail'
import { RailedList } from './RailedList'
import { useFirstRows } from './use-first-rows'

/** The page of any word list: its address says which. */
export function WordListScreen() {
  const { level, from, to, special } = useParams<keyof ListParams>()
  const list = useMemo(() => findWordList({ level, from, to, special }), [level, from, to, special])
  return list ? <WordListPage key={JSON.stringify(list.place)} list={list} /> : <BlankPage />
}

function WordListPage({ list }: { list: WordList }) {
  const { isTwoPane } = useLayoutMode()
  const pane = useWordPane()
  const openWord = useOpenFromList()
  const cardPart = useCardPart()
  const [sort, setSort] = useBrowseSort(list.menu, list.defaultSort, list.sortKey)
  const [kind, setKind] = useState<HskKind>()
  const [filed, setFiled] = useState<WordListItem | null>(null)
  useBackButton(() => isTwoPane && pane.onBackPress())

  const all = useMemo(() => list.rows(sort), [list, sort])
  const rows = useMemo(() => (kind ? all.filter((row) => row.kind === kind) : all), [all, kind])
  const [first, more] = useFirstRows(rows)
  const words = useMemo(() => list.words(first), [list, first])

  const renderWord = useCallback(
    (word: WordListItem, index: number) => (
      <WordRow
        word={word}
        byReading={word.byReading}
        level={<WordLevel word={word} isTitle={list.place.section === 'hsk'} />}
        cardPart={cardPart(index, rows.length)}
        onPress={() => openWord(word)}
        onLongPress={() => setFiled(word)}
      />
    ),
    [list, cardPart, rows.length, openWord],
  )
  const above = list.place.section === 'hsk' ? [levelPage(list.place.level)] : undefined
  return (
    <WordPaneLayout pane={pane} enabled={isTwoPane}>
      <ListNavBar above={above} title={list.title}>
        <AboutButton title={list.aboutTitle} place={list.place} lines={list.about} onNavigate={openWord} />
      </ListNavBar>
      <RailedList
        band={
          <ListBand
            badge={<PlaceBadge place={list.place} />}
            name={list.name}
            pinyin={list.pinyin}
            count={`${all.length.toLocaleString()} ${list.noun}`}
            line={list.line}
            onNavigate={openWord}
          />
        }
        rail={
          all.length > 0 && (
            <>
              <SortControl menu={list.menu} sort={sort} onSelect={setSort} />
              {list.hasKinds && <KindChips counts={hskKindCounts(all)} kind={kind} onSelect={setKind} />}
            </>
          )
        }
        listKey={`${sort}|${kind}`}
        rows={words}
        keyOf={({ key }) => key}
        renderRow={renderWord}
        rowHeight={72}
        onEndReached={more}
      />
      <DeckPicker word={filed} onClose={() => setFiled(null)} />
    </WordPaneLayout>
  )
}

function PlaceBadge({ place }: { place: AboutFocus }) {
  if (place.section === 'hsk') return <LevelBadge level={place.level} />
  if (place.section === 'frequency') return <BandBadge label={freqBandLabel(place.from, place.to)} />
  return <CategoryBadge badge={findCategory(place.key)!} caps />
}

type KindProps = {
  counts: Record<HskKind, number>
  kind: HskKind | undefined
  onSelect: (kind: HskKind | undefined) => void
}

function KindChips({ counts, kind, onSelect }: KindProps) {
  const total = HSK_KINDS.reduce((sum, key) => sum + counts[key], 0)
  const chip = (key: HskKind | undefined, label: string, count: number) => (
    <ToggleButton
      key={label}
      text={`${label} ${count.toLocaleString()}`}
      on={kind === key}
      onPress={() => onSelect(key)}
    />
  )
  return (
    <>
      <RailDivider />
      {chip(undefined, 'All', total)}
      {HSK_KINDS.filter((key) => counts[key] > 0).map((key) => chip(key, HSK_KIND_LABEL[key], counts[key]))}
    </>
  )
}

/** A word listed in two levels shows both; otherwise the level is left out where the title names it. */
function WordLevel({ word: { hsk, pair }, isTitle }: { word: WordListItem; isTitle: boolean }) {
  if (pair) return <HskPairBadge pair={pair} />
  return hsk && !isTitle ? <HskBadge level={hsk} /> : null
}
