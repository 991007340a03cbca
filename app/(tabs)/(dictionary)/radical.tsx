export { RadicalScreen as default } from '@/screens/browse/RadicalScreen'
