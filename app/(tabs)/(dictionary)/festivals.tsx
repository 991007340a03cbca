import { FESTIVALS_PAGE } from '@/lib/topics/pages/festivals'
import { TopicListScreen } from '@/screens/topics/TopicListScreen'

export default function FestivalsScreen() {
  return <TopicListScreen page={FESTIVALS_PAGE} />
}
