export { HskGrammarScreen as default } from '@/screens/browse/hsk/HskGrammarScreen'
