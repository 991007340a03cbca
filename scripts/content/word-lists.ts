import { checkIcon } from './icons'
import type { Lexicon } from './lexicon'
import type { Problems } from './problems'

/** A list as we write it, its words in one text. */
export interface WrittenList {
  id: string
  title: string
  icon: string
  description: string
  words: string
}

/** The lists of words that the app suggests to learners, as `readCuratedLists` expects them. */
export const buildWordLists = (written: WrittenList[], lexicon: Lexicon, problems: Problems) =>
  written.map(({ words, ...list }) => {
    const entries = words.split(/\s+/)
    const place = `content/word-lists.yaml, “${list.title}”`
    problems.at(place, () => checkIcon(list.icon))
    for (const [index, word] of entries.entries())
      problems.at(place, () => {
        const entry = lexicon.entry(word)
        if (!entry) throw new Error(`the dictionary has no ${word}`)
        if (entry.id || entry.simplified !== word) throw new Error(`${word} is no main reading`)
        if (entry.vulgar) throw new Error(`${word} is vulgar`)
        if (entries.indexOf(word) !== index) throw new Error(`${word} stands there twice`)
      })
    return { ...list, entries }
  })
