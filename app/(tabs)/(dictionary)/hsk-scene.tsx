export { HskSceneScreen as default } from '@/screens/browse/hsk/HskSceneScreen'
