export { WordListScreen as default } from '@/screens/browse/WordListScreen'
