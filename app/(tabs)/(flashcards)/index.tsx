export { FlashcardsMainScreen as default } from '@/screens/flashcards/home/FlashcardsMainScreen'
