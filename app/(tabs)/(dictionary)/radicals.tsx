export { RadicalsScreen as default } from '@/screens/browse/RadicalsScreen'
