import { useIsFocused } from 'expo-router'
import { useEffect } from 'react'
import { spokenLanguage } from '@/lib/word/spoken-language'
import { announce } from '@/platform/announce'

const SETTLED_MS = 300

/**
 * Has screen readers say a text when it appears or has changed, unless the next one follows at once. A page that isn't
 * shown keeps silent.
 */
export function useAnnounced(text: string | null | undefined | false): void {
  const isShown = useIsFocused()
  useEffect(() => {
    if (!text || !isShown) return
    const timer = setTimeout(() => announce(text, spokenLanguage(text)), SETTLED_MS)
    return () => clearTimeout(timer)
  }, [text, isShown])
}
