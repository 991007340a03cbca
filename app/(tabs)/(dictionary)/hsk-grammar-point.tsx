export { HskGrammarPointScreen as default } from '@/screens/browse/hsk/HskGrammarPointScreen'
