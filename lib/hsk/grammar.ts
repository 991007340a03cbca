import type { WordExample } from '@/lib/dictionary/entry'
import { tokensToPinyin, tokensToZh } from '@/lib/dictionary/tokens'
import type { HskGrammarItem } from './data-files'
import { toTokens } from './scenes'

/** The data mark Chinese words with brackets, which nobody needs to see. */
export const explanation = ({ explain }: HskGrammarItem): string => explain.replace(/\[([^\]]+)\]/g, '$1')

export const grammarExamples = ({ examples }: HskGrammarItem): WordExample[] =>
  examples.map(({ tk, en }) => {
    const tokens = toTokens(tk)
    return { zh: tokensToZh(tokens), pinyin: tokensToPinyin(tokens) ?? '', en, tokens }
  })
