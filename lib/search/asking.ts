const CHINESE = '(?:chinese|mandarin|pinyin)'

/** What people put around the words that they look for, as they would ask a teacher. */
const ASKING: [RegExp, string][] = [
  [/^please | please$/g, ''],
  [new RegExp(` in(?:to)? ${CHINESE}$`), ''],
  [/^(?:how (?:do|would|can) (?:you|i|we)|how to) (?:say|write|pronounce) /, ''],
  [/^what does (.+) mean$/, '$1'],
  [/^(?:what is|what's|whats) /, ''],
  [new RegExp(`^(?:the )?(?:${CHINESE} |word |${CHINESE} word )for `), ''],
  [/^(?:say|translate) /, ''],
]

/** "How do you say umbrella in Chinese" asks for "umbrella". */
export const withoutAsking = (text: string): string =>
  ASKING.reduce((rest, [pattern, wanted]) => rest.replace(pattern, wanted), text)
