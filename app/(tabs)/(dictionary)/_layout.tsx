export { DictionaryStackLayout as default } from '@/screens/tabs/DictionaryStackLayout'

// the screen that lies beneath one that a link opens
export const unstable_settings = { initialRouteName: 'index' }
