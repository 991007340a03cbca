export { FlashcardsStackLayout as default } from '@/screens/tabs/FlashcardsStackLayout'

// the screen that lies beneath one that a link opens
export const unstable_settings = { initialRouteName: 'index' }
