export { HskCharactersScreen as default } from '@/screens/browse/hsk/HskCharactersScreen'
