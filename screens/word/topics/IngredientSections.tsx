import { useMemo } from 'react'
import type { Animal } from '@/lib/topics/animals'
import type { Ingredient } from '@/lib/topics/ingredients'
import { dishItems } from '@/lib/topics/related-items'
import {
  foodDishesTitle,
  foodOnlyNames,
  ingredientAllergenLine,
  ingredientKindTokens,
  usedInTitle,
} from '@/lib/topics/texts/ingredients'
import { otherNameMeaning } from '@/lib/topics/texts/other-names'
import { AllergenLine } from '@/ui/topics/AllergenLine'
import { AlsoCalled } from '@/ui/topics/AlsoCalled'
import { About, type AboutProps, type SideTitle } from './About'
import { DishStrip } from './DishStrip'
import { PeekRow } from './PeekRow'

type Props = AboutProps<Ingredient> &
  SideTitle & {
    /** The animal that gives it, which has told its names already. */
    animal?: Animal
  }

export const IngredientAbout = ({
  item: ingredient,
  animal,
  title = 'About the ingredient',
  right,
  selectWord,
}: Props) => (
  <About
    title={title}
    right={right}
    lead={ingredientKindTokens(ingredient)}
    text={ingredient.descTokens}
    selectWord={selectWord}
  >
    <AllergenLine text={ingredientAllergenLine(ingredient)} />
    <AlsoCalled
      names={animal ? foodOnlyNames(ingredient.aka, animal.aka) : ingredient.aka}
      meaning={() => otherNameMeaning(ingredient)}
      onNavigate={selectWord}
    />
  </About>
)

/** The dishes that an ingredient goes into. */
export const UsedIn = ({ item: { usedIn }, selectWord }: AboutProps<Ingredient>) => (
  <DishStrip title={usedInTitle(usedIn.length) ?? ''} dishes={usedIn} onNavigate={selectWord} />
)

/** The same for the food that an animal gives. */
export function FoodDishes({ item: { usedIn }, selectWord }: AboutProps<Ingredient>) {
  const dishes = useMemo(() => dishItems(usedIn), [usedIn])
  return <PeekRow title={foodDishesTitle(dishes.length) ?? ''} items={dishes} onNavigate={selectWord} />
}
