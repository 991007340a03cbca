import { useLocalSearchParams } from 'expo-router'
import { StudyHistoryPage } from '@/screens/flashcards/history/StudyHistoryPage'

export default function StudyHistoryPageScreen() {
  const { feature } = useLocalSearchParams<{ feature?: string }>()
  return <StudyHistoryPage feature={feature === 'learn' ? 'learn' : 'review'} />
}
