export { HskLevelScreen as default } from '@/screens/browse/hsk/HskLevelScreen'
