/** Fields that the dictionary names in brackets behind a sense, and the topic that they belong to. */
const TOPICS: Record<string, RegExp> = {
  animals: /\b(?:bird species|zoology|dog breed)\b/,
  computing: /\b(?:computing|Internet|software)\b/,
  finance: /\b(?:finance|economics|accounting|accountancy)\b/,
  language: /\b(?:linguistics|grammar|phonetics?)\b/,
  law: /\blaw\b/,
  medicine: /\b(?:medicine|anatomy|TCM|med\.|pharmacology)\b/,
  military: /\bmilitary\b/,
  music: /\bmusic\b/,
  religion: /\b(?:Buddhism|Christianity|Islam|Daoism|religion)\b/,
  science:
    /\b(?:math\.?|physics|chemistry|biochemistry|biology|botany|geology|astronomy|statistics|geometry)\b/,
  sports: /\b(?:sports?|golf|tennis|basketball|baseball|soccer|football|gymnastics)\b/,
}

/** The topic that the first sense names. */
export function categoryOf(senses: string[]): string | undefined {
  const labels = senses[0]!.match(/\([^()]*\)/g)?.join(' ')
  return labels && Object.keys(TOPICS).find((topic) => TOPICS[topic]!.test(labels))
}
