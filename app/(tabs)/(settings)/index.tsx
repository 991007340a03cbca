export { SettingsMainScreen as default } from '@/screens/settings/SettingsMainScreen'
