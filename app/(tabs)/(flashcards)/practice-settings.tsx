export { PracticeSettingsScreen as default } from '@/screens/flashcards/card-style/PracticeSettingsScreen'
