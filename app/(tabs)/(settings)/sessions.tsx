export { SessionsScreen as default } from '@/screens/account/SessionsScreen'
