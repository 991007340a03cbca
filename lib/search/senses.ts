const LEADING_WORDS = ['to ', 'a ', 'an ', 'the ']
const TRAILING_ARTICLES = [' a', ' an', ' the']

/** The senses of a definition, bare: "to eat; a meal (coll.)" has "eat" and "meal". Commas don't divide senses. */
export const senseSplit = (definition: string): string[] => definition.split(';').map(bareSense)

function bareSense(piece: string): string {
  const sense = piece
    .replace(/\s*\([^()]*\)\s*$/, '')
    .trim()
    .replace(/[.!?]+$/, '')
  const leading = LEADING_WORDS.find((word) => sense.startsWith(word))
  return leading ? sense.slice(leading.length) : sense
}

/** "(indicates a change)" explains a word; "change" is none of its meanings. */
export const withoutExplanations = (definition: string): string =>
  definition.replace(/\s*\([^()]*\)/g, '').trim()

export const matchesSenseExact = (definition: string, text: string): boolean =>
  senseSplit(definition).includes(text)

/** Whether a longer sense begins or ends with the text: "bank account", "river bank", not "edge of the bank". */
export const matchesSenseHead = (definition: string, text: string): boolean =>
  senseSplit(definition).some(
    (sense) => sense.startsWith(text + ' ') || (sense.endsWith(' ' + text) && !endsInOf(sense, text)),
  )

function endsInOf(sense: string, text: string): boolean {
  const before = sense.slice(0, -text.length - 1).trimEnd()
  const article = TRAILING_ARTICLES.find((article) => before.endsWith(article))
  return /(^| )of$/.test(article ? before.slice(0, -article.length) : before)
}
