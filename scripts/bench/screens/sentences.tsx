import { useEffect, useLayoutEffect, useState } from 'react'
import { ScrollView, Text } from 'react-native'
import { getDb } from '@/lib/database/connection'
import type { WordExample } from '@/lib/dictionary/entry'
import { TappableText } from '@/ui/words/TappableText'

const SENTENCES = 50

type Look = 'tappable' | 'plain' | null

/** `done` gets the time until everything is laid out, in milliseconds. */
const drawing = { start: 0, done: (_ms: number) => {} }

/** Fifty sentences whose words can be tapped, or the same words as plain texts. */
export default function Sentences() {
  const [sentences] = useState(readSentences)
  const [look, setLook] = useState<Look>(null)

  useEffect(() => {
    const draw = (look: Look) => {
      drawing.start = performance.now()
      setLook(look)
      return new Promise<number>((resolve) => (drawing.done = resolve))
    }
    Object.assign(globalThis, { draw })
  }, [])
  useLayoutEffect(() => {
    document.body.getBoundingClientRect()
    drawing.done(performance.now() - drawing.start)
  }, [look])

  return (
    <ScrollView>
      <Text>{sentences.length} sentences</Text>
      {look === 'tappable' &&
        sentences.map(({ zh, tokens }) => (
          <TappableText key={zh} text={zh} tokens={tokens} style={{ fontSize: 24 }} />
        ))}
      {look === 'plain' &&
        sentences.map(({ zh, tokens }) => (
          <Text key={zh} style={{ fontSize: 24 }}>
            {tokens!.map(({ text }, i) => (
              <Text key={i}>{text}</Text>
            ))}
          </Text>
        ))}
    </ScrollView>
  )
}

function readSentences(): WordExample[] {
  const rows = getDb().all<{ examples: string }>(
    'SELECT DISTINCT examples FROM dictionary WHERE examples IS NOT NULL ORDER BY frequency LIMIT ?',
    [SENTENCES],
  )
  return rows.map(({ examples }) => JSON.parse(examples)[0])
}
