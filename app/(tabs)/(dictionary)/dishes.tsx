export { DishesScreen as default } from '@/screens/topics/DishesScreen'
