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
