import { useMemo, useState } from 'react'
import { View } from 'react-native'
import type { SearchResult, Word } from '@/lib/dictionary/entry'
import { animalKind } from '@/lib/topics/animal-kinds'
import { getAnimal } from '@/lib/topics/animals'
import { libraryOf, TOPIC_KEYS, type EntryLibraries } from '@/lib/topics/entry-libraries'
import { shownSide, type WordSide } from '@/lib/topics/side'
import { ItemCard } from '@/ui/topics/ItemCard'
import { SideSwitch } from '@/ui/topics/SideSwitch'
import { TOPIC_LOOKS } from '@/ui/topics/topic-looks'
import type { PageActions } from './page-actions'
import { AnimalAbout, AnimalSayings } from './sections/AnimalSections'

type Props = {
  word: Word
  /** The one that was asked for, of a word with two. */
  side?: WordSide
  selectWord: PageActions['selectWord']
}

/** What the topic libraries tell of the thing that a word names, right below its meanings. */
export function TopicAbout({ word, side: asked, selectWord }: Props) {
  const { isOwn, ...library } = useMemo(() => libraryOf(word), [word])
  const [chosen, setChosen] = useState<WordSide>()
  if (!isOwn) return <MainItemCard library={library} selectWord={selectWord} />
  const side = shownSide(library, chosen ?? asked)
  const right = side && <SideSwitch side={side} onChange={setChosen} />
  if (library.animal) return <AnimalAbout animal={library.animal} right={right} selectWord={selectWord} />
  return null
}

/** Leads from another name of an item to the word that tells about it. */
function MainItemCard({ library, selectWord }: { library: EntryLibraries } & Pick<Props, 'selectWord'>) {
  const topic = TOPIC_KEYS.find((key) => library[key])
  if (!topic) return null
  return (
    <View style={{ marginHorizontal: 16 }}>
      <ItemCard
        entry={library[topic]!.entry}
        line={library.animal ? animalKind(library.animal.group) : ''}
        icon={TOPIC_LOOKS[topic].icon}
        onPress={(word) => selectWord(word)}
      />
    </View>
  )
}

/** What else belongs to it, further down. */
export function TopicExtras({ word, actions }: { word: SearchResult; actions: PageActions }) {
  const animal = getAnimal(word)
  return animal && <AnimalSayings animal={animal} openEntryPopup={actions.openEntryPopup} />
}
