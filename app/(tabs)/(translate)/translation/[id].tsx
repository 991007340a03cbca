export { TranslationScreen as default } from '@/screens/translate/TranslationScreen'
