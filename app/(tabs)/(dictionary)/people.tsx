import { PEOPLE_PAGE } from '@/lib/topics/pages/people'
import { TopicListScreen } from '@/screens/topics/TopicListScreen'

export default function PeopleScreen() {
  return <TopicListScreen page={PEOPLE_PAGE} />
}
