export { WordDetailScreen as default } from '@/screens/word/WordDetailScreen'
