export { SetPasswordScreen as default } from '@/screens/account/SetPasswordScreen'
