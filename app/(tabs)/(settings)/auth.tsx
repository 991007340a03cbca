export { AuthScreen as default } from '@/screens/account/AuthScreen'
