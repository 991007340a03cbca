import { entryId } from '../../dictionary/compact-entry'
import { readYaml } from '../files'
import type { Lexicon } from '../lexicon'
import type { Problems } from '../problems'
import { animalFields } from './animals'
import { buildItem, type OwnFields, type WrittenItem } from './item'

export type TopicLibrary = 'animals'

const LIBRARIES = { animals: animalFields } as Record<TopicLibrary, OwnFields>

/** The topic libraries, from content/topics/. */
export function buildTopicLibraries(lexicon: Lexicon, problems: Problems) {
  const files = Object.entries(LIBRARIES).map(([name, ownFields]) => {
    const written = readYaml<WrittenItem[]>(`topics/${name}.yaml`)
    return [name, buildLibrary(name, written, ownFields, lexicon, problems)]
  })
  return Object.fromEntries(files) as Record<TopicLibrary, object>
}

export function buildLibrary(
  name: string,
  written: WrittenItem[],
  ownFields: OwnFields,
  lexicon: Lexicon,
  problems: Problems,
) {
  const items = new Map<string, ReturnType<typeof buildItem>>()
  const at = (entry: string, work: () => void) => problems.at(`content/topics/${name}.yaml, ${entry}`, work)
  for (const each of written)
    at(each.entry, () => {
      const item = buildItem(each, lexicon, ownFields)
      if (items.has(item.entry)) throw new Error('it stands there twice')
      items.set(item.entry, item)
    })

  const others: Record<string, string> = {}
  for (const { entry, aka } of items.values())
    at(entry, () => {
      for (const { text, pinyin } of aka) {
        const word = lexicon.entries(text).find((each) => each.pinyin === pinyin)
        const id = word && entryId(word)
        if (!id || items.has(id)) continue
        if (others[id]) throw new Error(`${id} is another name of ${others[id]} already`)
        others[id] = entry
      }
    })
  return { [name]: [...items.values()], others }
}
