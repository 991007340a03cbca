import { useEffect, useState } from 'react'
import { devWarn } from '@/lib/dev-log'
import { hskLabel } from '@/lib/hsk/labels'
import { loadHskSentences, type HskSentence } from '@/lib/hsk/sentences'
import { afterTwoFrames } from '@/ui/after-two-frames'

/** The sentences of a level, which are looked for once the page can be seen. */
export function useHskSentences(level: number): HskSentence[] | undefined {
  const [sentences, setSentences] = useState<HskSentence[]>()
  useEffect(() => {
    let isOpen = true
    const cancel = afterTwoFrames(async () => {
      try {
        const found = await loadHskSentences(level)
        if (isOpen) setSentences(found)
      } catch (error) {
        devWarn(`${hskLabel(level)} sentences failed`, error)
      }
    })
    return () => {
      isOpen = false
      cancel()
    }
  }, [level])
  return sentences
}
