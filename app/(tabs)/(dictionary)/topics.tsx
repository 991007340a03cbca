export { TopicsScreen as default } from '@/screens/topics/TopicsScreen'
