export { PreferencesScreen as default } from '@/screens/settings/PreferencesScreen'
