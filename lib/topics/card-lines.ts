import { libraryTopic, type EntryLibraries } from './entry-libraries'
import type { TopicItems, TopicKey } from './libraries'
import { animalKind } from './texts/animals'
import { dishCardLine } from './texts/dishes'
import { festivalCardLine } from './texts/festivals'
import { ingredientCardLine } from './texts/ingredients'
import { personCardLine } from './texts/people'
import { placeCardLine } from './texts/places'

/** What the card of an item says below its name. `today` is an ISO date. */
const CARD_LINES: { [Key in TopicKey]: (item: TopicItems[Key], today: string) => string } = {
  dish: dishCardLine,
  person: personCardLine,
  ingredient: ingredientCardLine,
  place: placeCardLine,
  festival: festivalCardLine,
  animal: ({ group }) => animalKind(group),
}

export function cardLine(libraries: EntryLibraries, today: string): string {
  const topic = libraryTopic(libraries)
  return topic ? lineOf(topic, libraries[topic]!, today) : ''
}

const lineOf = <Key extends TopicKey>(topic: Key, item: TopicItems[Key], today: string) =>
  (CARD_LINES[topic] as (item: TopicItems[Key], today: string) => string)(item, today)
