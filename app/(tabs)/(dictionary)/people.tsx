export { PeopleScreen as default } from '@/screens/topics/PeopleScreen'
