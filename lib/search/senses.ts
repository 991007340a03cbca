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

const STOP_WORDS = new Set(
  (
    'a an the to of in on at for with by and or but is are was were be been being have has had do does did will ' +
    'would should can could may might must that this these those it its as from one someone something etc used use'
  ).split(' '),
)

/** The words of a definition that carry its meaning. */
export const tokenizeDefinition = (text: string): string[] =>
  text
    .toLowerCase()
    .split(/[^a-z]+/)
    .filter((word) => word.length >= 3 && !STOP_WORDS.has(word))
