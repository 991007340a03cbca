import { readLibrary } from '@/lib/study/list-rows'
import { ScrollPage } from '@/ui/ScrollPage'
import { useStudyData } from '../use-study-data'
import { LearnLibrary } from './LearnLibrary'

/** The page on which lists to learn are chosen. */
export function LearnLists({ onBack }: { onBack?: () => void }) {
  return (
    <ScrollPage title="Word lists" gap={20} onBack={onBack}>
      <LearnLibrary lists={useStudyData(readLibrary)} />
    </ScrollPage>
  )
}
