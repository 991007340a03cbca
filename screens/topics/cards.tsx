import { memo } from 'react'
import { View } from 'react-native'
import type { Animal } from '@/lib/topics/animals'
import type { Dish } from '@/lib/topics/dishes'
import type { Ingredient } from '@/lib/topics/ingredients'
import type { Place } from '@/lib/topics/places'
import { spiceLabel, spiceSlots } from '@/lib/topics/texts/dishes'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { SpiceMeter } from '@/ui/topics/Spice'
import { TopicCard, type CardProps } from './TopicCard'

export const AnimalCard = memo(function AnimalCard(props: CardProps<Animal>) {
  return <TopicCard topic="animal" {...props} />
})

export const DishCard = memo(function DishCard(props: CardProps<Dish>) {
  const isKnown = spiceSlots(props.item).some((slot) => slot !== 'unsure')
  return (
    <TopicCard
      topic="dish"
      end={isKnown && <SpiceMeter dish={props.item} />}
      endLabel={isKnown ? spiceLabel(props.item) : undefined}
      {...props}
    />
  )
})

/** With the number of dishes that it goes into. */
export const IngredientCard = memo(function IngredientCard(props: CardProps<Ingredient>) {
  const palette = useTheme()
  const styles = useStyles()
  const dishes = props.item.usedIn.length
  return (
    <TopicCard
      topic="ingredient"
      end={
        dishes > 0 && (
          <View style={styles.dishes}>
            <Icon name="restaurant-outline" size={13} color={palette.textMuted} />
            <ScaledText style={styles.end}>{dishes.toLocaleString()}</ScaledText>
          </View>
        )
      }
      endLabel={dishes > 0 ? `in ${dishes} ${dishes === 1 ? 'dish' : 'dishes'}` : undefined}
      {...props}
    />
  )
})

export const PlaceCard = memo(function PlaceCard(props: CardProps<Place>) {
  const styles = useStyles()
  return (
    <TopicCard topic="place" end={<ScaledText style={styles.end}>{props.item.kind}</ScaledText>} {...props} />
  )
})

const useStyles = makeStyles((palette) => ({
  dishes: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  end: { fontSize: 13, color: palette.textMuted },
}))
