import * as Clipboard from 'expo-clipboard'
import { useEffect, useState } from 'react'
import { devWarn } from '@/lib/dev-log'

const COPIED_MS = 1000

/** Whether the clipboard took it. */
export async function copyText(text: string): Promise<boolean> {
  try {
    return (await Clipboard.setStringAsync(text)) !== false
  } catch (error) {
    devWarn('copy failed', error)
    return false
  }
}

/** Puts a text on the clipboard; `copied` is true for a moment afterwards. */
export function useCopy(text: string) {
  const [copies, setCopies] = useState(0)

  useEffect(() => {
    if (!copies) return
    const timer = setTimeout(() => setCopies(0), COPIED_MS)
    return () => clearTimeout(timer)
  }, [copies])

  const copy = async () => {
    if (await copyText(text)) setCopies((count) => count + 1)
  }
  return { copied: copies > 0, copy }
}
