export { StorageScreen as default } from '@/screens/settings/StorageScreen'
