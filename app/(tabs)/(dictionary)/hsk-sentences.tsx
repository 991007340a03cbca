export { HskSentencesScreen as default } from '@/screens/browse/hsk/HskSentencesScreen'
