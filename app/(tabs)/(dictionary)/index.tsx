export { DictionaryListScreen as default } from '@/screens/dictionary/DictionaryListScreen'
