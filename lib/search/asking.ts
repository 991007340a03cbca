const CHINESE = '(?:chinese|mandarin|pinyin)'
const WORD = `(?:${CHINESE} )?(?:word|character|phrase|name|translation)`

/** What people put around the words that they look for, as they would ask a teacher. */
const ASKING: [RegExp, string][] = [
  [/^(?:excuse me|please) /, ''],
  [new RegExp(` in(?:to)? ${CHINESE}$`), ''],
  [
    /^(?:how (?:do|would|can|should) (?:you|i|we|they|people)|how to|i want to) (?:say|write|pronounce|translate) /,
    '',
  ],
  [/^what (?:does|do|is) (.+) mean$/, '$1'],
  [/^what (?:do|would|should) (?:you|i|we|they|people) (?:call|say for) /, ''],
  [/^(?:what is|what's|whats) /, ''],
  [new RegExp(`^(?:is there|do you know) (?=(?:the|an?) ${WORD} )`), ''],
  [new RegExp(`^(?:(?:the|an?|another) )?(?:${CHINESE}|${WORD}|meaning) (?:for|of) `), ''],
  [/^(?:(?:the|a) (?:polite |best )?way to say|say|translate) /, ''],
  [/ please$/, ''],
]

/** "How do you say umbrella in Chinese" asks for "umbrella". What is a phrase of its own on the way stays one. */
export function withoutAsking(text: string, isPhrase: (text: string) => boolean): string {
  for (const [pattern, wanted] of ASKING) {
    const rest = text.replace(pattern, wanted)
    if (rest === text) continue
    if (isPhrase(text)) return text
    text = rest
  }
  return text
}

const I = '(?:i|we)'
const GET = '(?:have|get|buy|order|find|see|rent|borrow|use|book|try|eat|drink|hire|take)'

/** How people ask for a thing that they need. */
const WANTING = [
  "where(?:'s| is| are)",
  `(?:where|how) (?:can|do|could) ${I} ${GET}`,
  `how (?:can|do) ${I} (?:get|go) to|how to get to|how far is(?: it to)?|how much (?:is|are|for|does|do)`,
  `${I} (?:can't find|(?:have |'ve )?(?:lost|forgot|forgotten|left))`,
  `(?:can|could) you (?:please )?(?:(?:tell|show) (?:me|us) (?:the way|how to get) to|help (?:me|us) (?:find|with))`,
  'do you know where',
  '(?:is|are) there|(?:do|have) you (?:have|got|sell)',
  `(?:can|could|may) (?:${I}|you) (?:${GET}|(?:give|bring|show|pass|get|lend) (?:me|us)|(?:take|drive) (?:me|us) to)`,
  `${I}(?:'d like| would like| want| need|'re looking for|'m looking for| (?:am|are) looking for|'ll have|'ll take)(?: to (?:${GET}|go to))?`,
  '(?:give|bring|show|pass|get|lend) (?:me|us)|(?:take|drive) (?:me|us) to',
  '(?:which|what|does this|does the) (?:bus|train) (?:goes|go) to',
].join('|')

const WANTED = new RegExp(
  `^(?:${WANTING}) (?:(?:the (?:nearest|closest|next)|an?|the|some|any|my|your|this|these|that|more|another) )?(.+?)` +
    '(?: (?:please|(?:in|on|at) (?:this|the) \\w+|for \\w+ (?:nights?|days?|people)|i can \\w+|options|(?:near|around) here|nearby|here|cost|is|are))*$',
)

/** "Where can I find a pharmacy" is answered by the pharmacy. */
export const thingWanted = (text: string): string | undefined => WANTED.exec(text)?.[1]
