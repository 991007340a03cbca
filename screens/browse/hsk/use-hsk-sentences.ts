import { useEffect, useState } from 'react'
import { devWarn } from '@/lib/dev-log'
import { hskLabel } from '@/lib/hsk/labels'
import { eachOnce, loadHskSentences, type HskSentence } from '@/lib/hsk/sentences'
import { afterTwoFrames } from '@/ui/after-two-frames'

interface LevelSentences {
  sentences: HskSentence[]
  /** How many words they are examples for. */
  wordCount: number
}

/** The sentences of a level, which are looked for once the page can be seen. */
export function useHskSentences(level: number): Partial<LevelSentences> {
  const [loaded, setLoaded] = useState<Partial<LevelSentences>>({})
  useEffect(() => {
    let isOpen = true
    const cancel = afterTwoFrames(async () => {
      try {
        const found = await loadHskSentences(level)
        const wordCount = new Set(found.map(({ entryId }) => entryId)).size
        if (isOpen) setLoaded({ sentences: eachOnce(found), wordCount })
      } catch (error) {
        devWarn(`${hskLabel(level)} sentences failed`, error)
      }
    })
    return () => {
      isOpen = false
      cancel()
    }
  }, [level])
  return loaded
}
