export { FestivalsScreen as default } from '@/screens/topics/FestivalsScreen'
