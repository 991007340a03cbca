export { WhatsNewScreen as default } from '@/screens/settings/WhatsNewScreen'
