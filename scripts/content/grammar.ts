import type { CompactToken } from '../dictionary/compact-entry'
import { annotateSentence } from './annotate'
import { readYaml } from './files'
import type { Lexicon } from './lexicon'
import { bracketChinese } from './marks'
import type { Problems } from './problems'

interface WrittenPoint {
  title: string
  pattern: string
  explain: string
  examples: { zh: string; en: string }[]
}

export interface GrammarPoint {
  title: string
  pattern: string
  explain: string
  examples: { tk: CompactToken[]; en: string }[]
}

/** The grammar points of each level in learning order. */
export function buildGrammar(lexicon: Lexicon, problems: Problems): Record<string, GrammarPoint[]> {
  const levels = [1, 2, 3, 4, 5, 6, 7].map((level) => {
    const file = `grammar/${level}.yaml`
    const points: GrammarPoint[] = []
    for (const { title, pattern, explain, examples } of readYaml<WrittenPoint[]>(file)) {
      problems.at(`content/${file}, “${title}”`, () => {
        if (examples.length < 3) throw new Error('fewer than three examples')
        points.push({
          title,
          pattern,
          explain: bracketChinese(explain),
          examples: examples.map(({ zh, en }) => ({ tk: annotateSentence(zh, lexicon), en })),
        })
      })
    }
    return [level, points] as const
  })
  return Object.fromEntries(levels)
}
