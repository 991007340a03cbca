export { ClearProgressScreen as default } from '@/screens/account/ClearProgressScreen'
