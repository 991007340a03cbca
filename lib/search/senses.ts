/** "A little" and "a moment" mean something else without their article. */
const LEADING_WORD = /^(?:to|an?|the) (?!(?:little|few|bit|lot|while|moment|couple)$)/
const TRAILING_ARTICLES = [' a', ' an', ' the']

/** The senses of a definition, bare: "to eat; a meal (coll.)" has "eat" and "meal". Commas don't divide senses. */
export const senseSplit = (definition: string): string[] => definition.split(';').map(bareSense)

function bareSense(piece: string): string {
  return withoutArticle(
    piece
      .replace(/\s*\([^()]*\)\s*$/, '')
      .trim()
      .replace(/[.!?]+$/, ''),
  )
}

export const withoutArticle = (text: string): string => text.replace(LEADING_WORD, '')

/** "(indicates a change)" explains a word; "change" is none of its meanings. */
export const withoutExplanations = (definition: string): string =>
  definition.replace(/\s*\([^()]*\)/g, '').trim()

export const matchesSenseExact = (definition: string, text: string): boolean =>
  senseSplit(definition).includes(text)

/**
 * Whether a longer sense begins or ends with the text: "bank account", "river bank", not "edge of the bank". A question
 * that ends with a word or two isn't called so: "do you like Peking duck?".
 */
export const matchesSenseHead = (definition: string, text: string): boolean =>
  definition.split(';').some((piece) => {
    const sense = bareSense(piece)
    if (sense.startsWith(text + ' ')) return true
    const isAskedFor = piece.endsWith('?') && text.split(' ').length < 3
    return sense.endsWith(' ' + text) && !endsInOf(sense, text) && !isAskedFor
  })

function endsInOf(sense: string, text: string): boolean {
  const before = sense.slice(0, -text.length - 1).trimEnd()
  const article = TRAILING_ARTICLES.find((article) => before.endsWith(article))
  return /(^| )of$/.test(article ? before.slice(0, -article.length) : before)
}
