export { RootLayout as default } from '@/screens/start-up/RootLayout'
