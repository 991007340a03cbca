import { FREQ_BANDS, freqBandLabel } from '@/lib/database/browse-counts'
import { getFrequencyBandCounts } from '@/lib/dictionary/list-counts'
import { getWordsByFrequencyBand } from '@/lib/dictionary/lists'
import { lookupEntryLight } from '@/lib/dictionary/lookup'
import { cite, citeTokens } from '../cite'
import type { AboutContent, AboutTopic } from './content'

export function aboutFrequency(litBand: { from: number; to: number } | undefined): AboutContent {
  const counts = getFrequencyBandCounts()
  const bands = FREQ_BANDS.filter(([from, to]) => counts[`${from}-${to}`])
  const commonest = getWordsByFrequencyBand(1, 1, 'frequency', 1)[0]

  const sources: AboutTopic = {
    title: 'Where the ranks come from',
    body:
      'They combine two sources: the word counts of jieba, an open-source program that reads Chinese, made from ' +
      'news, novels and reference books, and the HSK syllabus, which knows everyday speech better than books do.',
  }
  const table: AboutTopic = {
    title: 'The bands',
    body: `${describeBands(bands)}A word in a low band is one you will meet often.`,
    diagram:
      bands.length > 0
        ? {
            kind: 'bands',
            rows: bands.map(([from, to]) => ({
              label: freqBandLabel(from, to),
              count: counts[`${from}-${to}`]!,
              words: getWordsByFrequencyBand(from, to, 'frequency', 3).map(cite),
              dim: litBand !== undefined && (litBand.from !== from || litBand.to !== to),
            })),
          }
        : undefined,
  }
  const details = [...aboutRankOnWord(bands.at(-1)?.[1]), aboutReadings()]
  return {
    lede: citeTokens(
      'Frequency ranks words by how common they are.' +
        (commonest ? ` Rank #1 is ${commonest.simplified}, the most common word in Chinese.` : ''),
      commonest && [cite(commonest)],
    ),
    topics: litBand ? [table, sources, ...details] : [sources, table, ...details],
  }
}

function describeBands(bands: typeof FREQ_BANDS): string {
  const [first, last] = [bands[0], bands.at(-1)]
  if (!first || !last) return ''
  const number = bands.length === 6 ? 'Six' : bands.length
  return (
    `${number} bands, from the ${first[1].toLocaleString()} most common words to ranks ${last[0].toLocaleString()} to ` +
    `${last[1].toLocaleString()}. `
  )
}

function aboutRankOnWord(lastRank = Infinity): AboutTopic[] {
  const ranked = (id: string) => {
    const word = lookupEntryLight(id)
    return word?.frequency
      ? { word, rank: word.frequency, label: `#${word.frequency.toLocaleString()}` }
      : null
  }
  const [first, second, rare] = [ranked('你'), ranked('朋友'), ranked('红茶')]
  if (!first || !second) return []
  const words = [first.word, second.word]
  let text = `The grey number on a word is its rank. 你 is ${first.label} and 朋友 ${second.label}.`
  if (rare && rare.rank > lastRank) {
    text += ` Ranks go past ${lastRank.toLocaleString()}, so 红茶 is ${rare.label}, but the bands stop there.`
    words.push(rare.word)
  }
  return [{ title: 'On a word', body: citeTokens(text, words.map(cite)) }]
}

function aboutReadings(): AboutTopic {
  const words = ['长', '长-zhǎng'].flatMap((id) => lookupEntryLight(id) ?? [])
  const areRanked = words.length === 2 && words.every(({ frequency }) => frequency)
  return {
    title: 'One rank for each reading',
    body:
      'A character that is read in several ways has a rank for each of them, by how often it is read that way. The ' +
      'less common readings show theirs on a faded badge.',
    diagram: areRanked ? { kind: 'examples', rows: words.map((word) => ({ word })) } : undefined,
  }
}
