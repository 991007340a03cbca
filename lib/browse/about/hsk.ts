import { lookupEntryLight } from '@/lib/dictionary/lookup'
import { posContrast } from '@/lib/hsk/about'
import { hskRows } from '@/lib/hsk/data'
import { hskLabel } from '@/lib/hsk/labels'
import { getHskBrowseCounts } from '@/lib/hsk/word-lists'
import { cite, citeTokens } from '../cite'
import type { AboutContent, AboutTopic } from './content'

export function aboutHsk(litLevel: number | undefined, hasIntroduction: boolean): AboutContent {
  const counts = getHskBrowseCounts()
  const levels = [1, 2, 3, 4, 5, 6, 7].map((level) => ({ level, count: counts[level] ?? 0 }))
  const upToFour = levels.slice(0, 4).reduce((sum, { count }) => sum + count, 0)

  const syllabus = {
    title: 'HSK 3.0',
    body:
      'The new HSK has nine levels in place of the old six. kavlo follows its exam syllabus, published in ' +
      'November 2025 and in effect from July 2026.',
  }
  const shared = 'Levels 7, 8 and 9 share one list. Each list adds new words on top of the ones before'
  const lists: AboutTopic = {
    title: hasIntroduction ? 'HSK levels' : 'Seven lists',
    body: hasIntroduction
      ? `${shared}.`
      : `${shared}, so passing HSK 4 means knowing the ${upToFour.toLocaleString()} words of HSK 1 to 4.`,
    diagram: {
      kind: 'levels',
      rows: levels
        .filter(({ count }) => count > 0)
        .map((row) => ({ ...row, dim: litLevel !== undefined && row.level !== litLevel })),
    },
  }
  return {
    lede:
      "HSK is China's official test of Chinese for learners. Each level comes with a list of words to know, and " +
      'the HSK badges in kavlo are those lists.',
    topics: [
      ...(hasIntroduction ? [lists, syllabus] : [syllabus, lists, ...aboutTwoLevels()]),
      aboutNoBadge(),
    ],
  }
}

function aboutTwoLevels(): AboutTopic[] {
  const rows = hskRows().filter((row) => row.level !== row.baseLevel)
  const row = rows.find(({ entry }) => entry === '点') ?? rows[0]
  const word = row && lookupEntryLight(row.entry)
  if (!word) return []
  const [low, high] = [hskLabel(row.baseLevel), hskLabel(row.level)]
  const contrast = posContrast(row)
  const sentence = contrast
    ? `${word.simplified} is ${low} as ${contrast[0]} and ${high} as ${contrast[1]}, and its badge shows both.`
    : `${word.simplified} is in ${low} and ${high}, once for each meaning, and its badge shows both.`
  return [
    {
      title: 'Two levels on one word',
      body: citeTokens(
        `The syllabus lists each meaning on its own, so a few words sit at two levels. ${sentence}`,
        [cite(word)],
      ),
      diagram: { kind: 'examples', rows: [{ word, pair: [row.baseLevel, row.level] }] },
    },
  ]
}

function aboutNoBadge(): AboutTopic {
  let text = "Most of the dictionary is outside the syllabus, and no badge doesn't mean rare."
  const word = lookupEntryLight('吃饭')
  if (!word?.frequency || word.hsk) return { title: 'Words without a badge', body: text }
  text += ` ${word.simplified} has none, but its grey #${word.frequency.toLocaleString()} says it is common.`
  return { title: 'Words without a badge', body: citeTokens(text, [cite(word)]) }
}
