export { ConnectedAppsScreen as default } from '@/screens/account/ConnectedAppsScreen'
