import { router, useLocalSearchParams } from 'expo-router'
import { useMemo } from 'react'
import { lookupEntry } from '@/lib/dictionary/lookup'
import { useCrossTabMountSignal } from '@/lib/navigation/cross-tab'
import { pushWordDetail } from '@/ui/words/navigate-to-word'
import { WordDetail } from './WordDetail'

export function WordDetailScreen() {
  useCrossTabMountSignal('word')
  const { id, simplified } = useLocalSearchParams<{ id?: string; simplified?: string }>()
  const key = id ?? simplified
  const word = useMemo(() => (key ? lookupEntry(key) : null), [key])
  if (!word) return null
  return (
    <WordDetail
      word={word}
      mode="screen"
      onSelectWord={(other) => pushWordDetail(other.id)}
      onBack={() => (router.canGoBack() ? router.back() : closeAll())}
      onBackLongPress={closeAll}
    />
  )
}

/** Back to the first screen of the tab. */
function closeAll(): void {
  if (router.canDismiss()) router.dismissAll()
}
