export { StackLayout as default } from '@/screens/tabs/StackLayout'

// the screen that lies beneath one that a link opens
export const unstable_settings = { initialRouteName: 'index' }
