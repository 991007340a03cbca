export { MapLicencesScreen as default } from '@/screens/map/MapLicencesScreen'
