import { router, useRoute } from 'expo-router'
import type { SearchResult } from '@/lib/dictionary/entry'
import { openedFromTab, useCrossTabMountSignal } from '@/lib/navigation/cross-tab'
import { sideParam, type WordSide } from '@/lib/topics/side'
import { afterBackPress } from '@/platform/back-button'
import { useBackButton } from '@/ui/use-back-button'
import { useParams } from '@/ui/use-params'
import { pushWordDetail } from '@/ui/words/navigate-to-word'
import { WordDetail } from './WordDetail'

export function WordDetailScreen() {
  useCrossTabMountSignal('word')
  useBackButton(() => afterBackPress(goBack), openedFromTab(useRoute().key) !== undefined)
  const { id, simplified, side } = useParams<'id' | 'simplified' | 'side'>()
  return (
    <WordDetail
      wordKey={id ?? simplified}
      side={sideParam(side)}
      onSelectWord={openWord}
      onBack={goBack}
      onBackLongPress={closeAll}
    />
  )
}

const openWord = (word: SearchResult, side?: WordSide) => pushWordDetail(word.id, side)

const goBack = () => (router.canGoBack() ? router.back() : closeAll())

/** Back to the first screen of the tab. */
function closeAll(): void {
  if (router.canDismiss()) router.dismissAll()
}
