import { DOUGH } from './dishes/dough'
import { DRINKS } from './dishes/drinks'
import { MEAT } from './dishes/meat'
import { NOODLES } from './dishes/noodles'
import { RICE } from './dishes/rice'
import { SEAFOOD } from './dishes/seafood'
import { SOUPS } from './dishes/soups'
import { SWEETS } from './dishes/sweets'
import { VEGETABLES } from './dishes/vegetables'
import type { Svg } from './kit'

/** Dishes seen from above, so drawn that each is known by its colours and shapes even when it is tiny. */
export const DISHES: Record<string, Svg[]> = {
  ...DOUGH,
  ...DRINKS,
  ...MEAT,
  ...NOODLES,
  ...RICE,
  ...SEAFOOD,
  ...SOUPS,
  ...SWEETS,
  ...VEGETABLES,
}
