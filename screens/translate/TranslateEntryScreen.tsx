import { router } from 'expo-router'
import type { SearchResult } from '@/lib/dictionary/entry'
import { pushOnce } from '@/lib/navigation/push-once'
import { translateEntryPath } from '@/lib/translation/dictionary-link'
import { WordDetail } from '@/screens/word/WordDetail'
import { useParams } from '@/ui/use-params'
import { goBack } from './use-page'

/** The page of a word that a translation led to. */
export function TranslateEntryScreen() {
  const { id } = useParams<'id'>()
  return <WordDetail wordKey={id} onSelectWord={openWord} onBack={goBack} onBackLongPress={closeAll} />
}

const openWord = ({ id }: SearchResult) => pushOnce(translateEntryPath(id))

function closeAll(): void {
  if (router.canDismiss()) router.dismissAll()
}
