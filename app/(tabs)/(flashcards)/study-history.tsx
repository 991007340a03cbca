import { StudyHistoryPage } from '@/screens/flashcards/history/StudyHistoryPage'
import { useParams } from '@/ui/use-params'

export default function StudyHistoryPageScreen() {
  const { feature } = useParams<'feature'>()
  return <StudyHistoryPage feature={feature === 'learn' ? 'learn' : 'review'} />
}
