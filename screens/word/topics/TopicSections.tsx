import { useMemo, useState, type ComponentType } from 'react'
import { View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import {
  entryLibraries,
  libraryTopic,
  mainLibraries,
  type EntryLibraries,
} from '@/lib/topics/entry-libraries'
import type { TopicItems, TopicKey } from '@/lib/topics/libraries'
import { shownSide, type WordSide } from '@/lib/topics/side'
import { isDishLabel } from '@/lib/topics/texts/dishes'
import { ItemCard } from '@/ui/topics/ItemCard'
import { SideSwitch } from '@/ui/topics/SideSwitch'
import type { PageActions } from '../page-actions'
import type { AboutProps } from './About'
import { AnimalAbout, AnimalSayings } from './AnimalSections'
import { DishAbout, LabelDishes } from './DishSections'
import { FestivalAbout, WhatPeopleEat } from './FestivalSections'
import { FoodDishes, IngredientAbout, UsedIn } from './IngredientSections'
import { PersonAbout } from './PersonSections'
import { PlaceAbout, PlaceLinks } from './PlaceSections'

/** The section that tells about an item of each topic. */
const ABOUT: { [Key in TopicKey]: ComponentType<AboutProps<TopicItems[Key]>> } = {
  dish: DishAbout,
  person: PersonAbout,
  ingredient: IngredientAbout,
  place: PlaceAbout,
  festival: FestivalAbout,
  animal: AnimalAbout,
}

/** What the topic libraries know of the word of a page, and which side of it is shown. */
export interface WordTopics {
  libraries: EntryLibraries
  /** Only for a word with two. */
  side?: WordSide
  pickSide: (side: WordSide) => void
}

export function useWordTopics(
  word: SearchResult,
  asked: WordSide | undefined,
  /** Keeps the choice for the page, which is then asked for that side. */
  onSideChange?: (side: WordSide) => void,
): WordTopics {
  const libraries = useMemo(() => entryLibraries(word), [word])
  const [picked, setPicked] = useState<WordSide>()
  return {
    libraries,
    side: shownSide(libraries, picked ?? asked),
    pickSide: onSideChange ?? setPicked,
  }
}

type Props = { topics: WordTopics; selectWord: PageActions['selectWord'] }

/** What a topic tells of the thing that a word names, right below its meanings. */
export function TopicAbout({ topics: { libraries, side, pickSide }, selectWord }: Props) {
  const topic = libraryTopic(libraries)
  if (!topic) return null
  const { animal, food } = libraries
  if (!animal || !food)
    return (
      <>
        <ItemAbout topic={topic} item={libraries[topic]!} selectWord={selectWord} />
        {libraries.ingredient && <UsedIn item={libraries.ingredient} selectWord={selectWord} />}
      </>
    )
  const title = {
    title: 'About',
    right: <SideSwitch side={side ?? 'animal'} onChange={pickSide} />,
    selectWord,
  }
  return side === 'food' ? (
    <IngredientAbout item={food} animal={animal} {...title} />
  ) : (
    <AnimalAbout item={animal} food={food} {...title} />
  )
}

function ItemAbout<Key extends TopicKey>({ topic, ...props }: { topic: Key } & AboutProps<TopicItems[Key]>) {
  const Section = ABOUT[topic] as ComponentType<AboutProps<TopicItems[Key]>>
  return <Section {...props} />
}

/** Leads from another name of an item to the word that tells about it. */
export function MainItemCard({ word, selectWord }: { word: SearchResult } & Pick<Props, 'selectWord'>) {
  const libraries = useMemo(() => (libraryTopic(entryLibraries(word)) ? {} : mainLibraries(word)), [word])
  return (
    <View style={{ marginHorizontal: 16 }}>
      <ItemCard
        libraries={libraries}
        onPress={(main) => selectWord(main, libraries.ingredient ? 'food' : undefined)}
      />
    </View>
  )
}

/** What else belongs to it, further down. */
export function TopicExtras({ topics, actions }: { topics: WordTopics; actions: PageActions }) {
  const { festival, animal, food } = topics.libraries
  const { selectWord, openEntryPopup } = actions
  return (
    <>
      {festival && <WhatPeopleEat item={festival} selectWord={selectWord} />}
      {food && topics.side === 'food' && <FoodDishes item={food} selectWord={selectWord} />}
      {animal && <AnimalSayings animal={animal} openEntryPopup={openEntryPopup} />}
    </>
  )
}

/** What a place or a kind of dish is known for, near the end of the page. */
export function TopicLinks({ word, selectWord }: { word: SearchResult } & Pick<Props, 'selectWord'>) {
  const { place } = useMemo(() => entryLibraries(word), [word])
  return (
    <>
      {place && <PlaceLinks item={place} selectWord={selectWord} />}
      {isDishLabel(word.id) && <LabelDishes label={word.id} selectWord={selectWord} />}
    </>
  )
}
