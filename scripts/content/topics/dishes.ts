import type { Dish } from '@/lib/topics/dishes'
import { COURSES, CUISINES } from '@/lib/topics/texts/dishes'
import { ALLERGENS } from './ingredients'
import { commaList, entryIds, oneOf, type WrittenLibrary } from './item'

interface WrittenDish {
  cuisine?: string
  course: string
  spice?: number
  spiceVaries?: boolean
  ingredients?: string
  contains?: string
}

export const dishes: WrittenLibrary<WrittenDish, Dish> = {
  labels: [CUISINES, COURSES],
  fields: {
    cuisine: 'optional',
    course: 'required',
    spice: 'optional',
    spiceVaries: 'optional',
    ingredients: 'optional',
    contains: 'optional',
  },
  own({ cuisine, course, spice = null, spiceVaries = false, ingredients, contains }, lexicon, index) {
    if (spice !== null && ![0, 1, 2, 3].includes(spice)) throw new Error(`no spice: ${spice}`)
    return {
      cuisine: cuisine ? oneOf(CUISINES, 'cuisine', cuisine) : '',
      course: oneOf(COURSES, 'course', course),
      spice,
      spiceVaries,
      ingredients: entryIds(ingredients, lexicon),
      contains: commaList(contains).map((each) => oneOf(ALLERGENS, 'allergen', each)),
      rank: index + 1,
    }
  },
}
