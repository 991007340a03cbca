import * as Clipboard from 'expo-clipboard'
import { useEffect, useState } from 'react'
import { devWarn } from '@/lib/dev-log'

const COPIED_MS = 1000

/** Puts a text on the clipboard; `copied` is true for a moment afterwards. */
export function useCopy(text: string) {
  const [copies, setCopies] = useState(0)

  useEffect(() => {
    if (!copies) return
    const timer = setTimeout(() => setCopies(0), COPIED_MS)
    return () => clearTimeout(timer)
  }, [copies])

  const copy = async () => {
    try {
      await Clipboard.setStringAsync(text)
      setCopies((count) => count + 1)
    } catch (error) {
      devWarn('copy failed', error)
    }
  }
  return { copied: copies > 0, copy }
}
