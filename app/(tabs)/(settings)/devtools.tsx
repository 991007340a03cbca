export { DevToolsScreen as default } from '@/screens/settings/DevToolsScreen'
