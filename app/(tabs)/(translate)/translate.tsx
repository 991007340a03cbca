export { TranslateScreen as default } from '@/screens/translate/TranslateScreen'
