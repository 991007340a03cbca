export { TranslateEntryScreen as default } from '@/screens/translate/TranslateEntryScreen'
