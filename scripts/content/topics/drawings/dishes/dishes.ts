import { DOUGH } from './dough'
import { DRINKS } from './drinks'
import { MEAT } from './meat'
import { NOODLES } from './noodles'
import { POULTRY } from './poultry'
import { RICE } from './rice'
import { SEAFOOD } from './seafood'
import { SOUPS } from './soups'
import { SWEETS } from './sweets'
import { VEGETABLES } from './vegetables'
import type { Svg } from '../kit'

/** Dishes seen from above, so drawn that each is known by its colours and shapes even when it is tiny. */
export const DISHES: Record<string, Svg[]> = {
  ...DOUGH,
  ...DRINKS,
  ...MEAT,
  ...NOODLES,
  ...POULTRY,
  ...RICE,
  ...SEAFOOD,
  ...SOUPS,
  ...SWEETS,
  ...VEGETABLES,
}
