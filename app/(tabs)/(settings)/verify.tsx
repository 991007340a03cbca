export { VerifyScreen as default } from '@/screens/account/VerifyScreen'
