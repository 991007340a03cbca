import type { Dish } from '@/lib/topics/dishes'
import type { Ingredient } from '@/lib/topics/ingredients'
import type { TopicLibraryName } from '@/lib/topics/topic-files'
import { entryId } from '../../dictionary/compact-entry'
import { readYaml } from '../files'
import type { Lexicon } from '../lexicon'
import type { Problems } from '../problems'
import { animals } from './animals'
import { dishes } from './dishes'
import { festivals } from './festivals'
import { ingredients } from './ingredients'
import { drawPicture } from './drawings/drawings'
import { buildItem, existingEntry, type AnyLibrary, type BuiltItem, type WrittenItem } from './item'
import { people } from './people'
import { readPictures } from './pictures'
import { places } from './places'

const LIBRARIES: Record<TopicLibraryName, AnyLibrary> = {
  dishes,
  people,
  ingredients,
  places,
  festivals,
  animals,
}

interface Built {
  items: BuiltItem[]
  /** The entries of other names, with those of their items. */
  others: Record<string, string>
}

/** The topic libraries, from content/topics/. */
export function buildTopicLibraries(lexicon: Lexicon, problems: Problems) {
  for (const label of Object.values(LIBRARIES).flatMap(({ labels }) => labels.flatMap(Object.keys)))
    problems.at('lib/topics/texts', () => existingEntry(label, lexicon))
  const names = Object.keys(LIBRARIES) as TopicLibraryName[]
  const built = Object.fromEntries(
    names.map((name) => {
      const written = readYaml<WrittenItem[] | null>(`topics/${name}.yaml`) ?? []
      problems.at(`content/topics/${name}.yaml`, () => checkUse(written, LIBRARIES[name].fields))
      return [name, buildLibrary(name, written, lexicon, problems)]
    }),
  ) as Record<TopicLibraryName, Built>
  for (const { library, entry, photo, set, name } of readPictures())
    problems.at(`content/topics/pictures/pictures.txt, ${library} ${entry}`, () => {
      // complains about one that doesn't exist
      if (set) drawPicture(set, name)
      const item = built[library]?.items.find((each) => each.entry === entry)
      if (!item) throw new Error('there is no such item')
      item.photos.push(photo)
    })
  linkFood(
    built.dishes.items as unknown as Dish[],
    built.ingredients.items as unknown as Ingredient[],
    problems,
  )
  return Object.fromEntries(
    names.map((name) => [name, { [name]: built[name].items, others: built[name].others }]),
  ) as Record<TopicLibraryName, object>
}

/** A field that no record has was forgotten, there or here. */
function checkUse(written: WrittenItem[], fields: AnyLibrary['fields']): void {
  const unused = Object.keys(fields).find((field) => !written.some((item) => field in item))
  if (unused) throw new Error(`no record has the field ${unused}`)
}

const placeOf = (name: TopicLibraryName, entry: string) => `content/topics/${name}.yaml, ${entry}`

export function buildLibrary(
  name: TopicLibraryName,
  written: WrittenItem[],
  lexicon: Lexicon,
  problems: Problems,
): Built {
  const items = new Map<string, BuiltItem>()
  const at = (entry: string, work: () => void) => problems.at(placeOf(name, entry), work)
  for (const [index, each] of written.entries())
    at(each.entry, () => {
      const item = buildItem(each, LIBRARIES[name], lexicon, index)
      if (items.has(item.entry)) throw new Error('it stands there twice')
      items.set(item.entry, item)
    })

  const others: Record<string, string> = {}
  for (const { entry, aka } of items.values())
    at(entry, () => {
      for (const { text, pinyin, note } of aka) {
        const word = lexicon.entries(text).find((each) => each.pinyin === pinyin)
        const id = word && entryId(word)
        // whoever taps 哥哥 looks for a brother, not for a singer
        if (id && name === 'people' && note === 'nickname' && !/^\p{Lu}/u.test(pinyin))
          throw new Error(`${text} is a common word, which can't lead to them`)
        if (!id || items.has(id)) continue
        if (others[id]) throw new Error(`${id} is another name of ${others[id]} already`)
        others[id] = entry
      }
    })
  return { items: [...items.values()], others }
}

/** Tells ingredients which dishes use them, and checks that dishes name the allergens of their ingredients. */
export function linkFood(dishes: Dish[], ingredients: Ingredient[], problems: Problems): void {
  const known = new Map(ingredients.map((ingredient) => [ingredient.entry, ingredient]))
  for (const { entry, contains, ingredients } of dishes)
    problems.at(placeOf('dishes', entry), () => {
      for (const id of ingredients) {
        const ingredient = known.get(id)
        const missing = ingredient?.allergens.find((allergen) => !contains.includes(allergen))
        if (missing) throw new Error(`it contains ${missing}, as ${id} does`)
        ingredient?.usedIn.push(entry)
      }
    })
  // only now: the dishes of an ingredient begin with the best known, as they are written
  const byCodePoint = (a: { entry: string }, b: { entry: string }) => (a.entry < b.entry ? -1 : 1)
  dishes.sort(byCodePoint)
  ingredients.sort(byCodePoint)
}
