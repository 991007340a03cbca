export { SettingsStackLayout as default } from '@/screens/settings/SettingsStackLayout'

// the screen that lies beneath one that a link opens
export const unstable_settings = { initialRouteName: 'index' }
