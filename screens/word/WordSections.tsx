import { memo, useMemo } from 'react'
import type { Word } from '@/lib/dictionary/entry'
import type { WordSide } from '@/lib/topics/side'
import { radicalCards } from '@/lib/word/radical-cards'
import type { PageActions } from './page-actions'
import { Characters } from './sections/Characters'
import { Components } from './sections/Components'
import { Examples } from './sections/Examples'
import { MeasureWord, Meanings } from './sections/Meanings'
import { Radicals, UsedInCharacters } from './sections/Radicals'
import { RelatedWords } from './sections/RelatedWords'
import { PopCulture, Tips } from './sections/Tips'
import { TopicPhotos } from './topics/TopicPhotos'
import { MainItemCard, TopicAbout, TopicExtras, TopicLinks, useWordTopics } from './topics/TopicSections'
import { WordHeading } from './WordHeading'

type Props = {
  word: Word
  side?: WordSide
  /** The user chose the other side. */
  onSideChange?: (side: WordSide) => void
  /** False while the page first appears: then only what is quick to draw is there. */
  complete: boolean
  actions: PageActions
}

/** What comes before the stroke order. */
export const UpperSections = memo(function UpperSections({
  word,
  side,
  onSideChange,
  complete,
  actions,
}: Props) {
  const { measureWord, examples = [], tips = [] } = word
  const { selectWord } = actions
  const topics = useWordTopics(word, side, onSideChange)
  return (
    <>
      <TopicPhotos word={word} topics={topics} />
      <WordHeading word={word} selectWord={selectWord} />
      {measureWord && <MeasureWord measureWord={measureWord} selectWord={selectWord} />}
      <Meanings word={word} />
      <MainItemCard word={word} selectWord={selectWord} />
      <TopicAbout topics={topics} selectWord={selectWord} />
      <Characters word={word} actions={actions} />
      {examples.length > 0 && <Examples examples={examples} selectWord={selectWord} />}
      {tips.length > 0 && <Tips tips={tips} selectWord={selectWord} />}
      <TopicExtras topics={topics} actions={actions} />
      {complete && <HeavySections word={word} actions={actions} />}
    </>
  )
})

function HeavySections({ word, actions }: Pick<Props, 'word' | 'actions'>) {
  const radicals = useMemo(() => radicalCards(word), [word])
  return (
    <>
      <Components word={word} actions={actions} />
      <Radicals cards={radicals} actions={actions} />
      <UsedInCharacters word={word} cards={radicals} actions={actions} />
      {!!word.popCulture?.length && <PopCulture items={word.popCulture} selectWord={actions.selectWord} />}
    </>
  )
}

/** What comes after it. */
export const LowerSections = memo(function LowerSections({ word, complete, actions }: Props) {
  const { selectWord } = actions
  return (
    complete && (
      <>
        <TopicLinks word={word} selectWord={selectWord} />
        <RelatedWords word={word} selectWord={selectWord} />
      </>
    )
  )
})
