export { StatsScreen as default } from '@/screens/settings/StatsScreen'
