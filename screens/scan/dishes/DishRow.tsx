import { memo, useMemo, useState } from 'react'
import { Pressable, View } from 'react-native'
import { dishShown } from '@/lib/scan/dish-order'
import type { MenuDish } from '@/lib/scan/menu'
import { useTheme } from '@/lib/theme/theme'
import { getDish } from '@/lib/topics/dishes'
import { spiceSlots } from '@/lib/topics/texts/dishes'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { CoverPhoto } from '@/ui/photos/CoverPhoto'
import { spoken } from '@/ui/spoken'
import { SpiceMeter } from '@/ui/topics/Spice'

const PHOTO_WIDTH = 96
const MIN_HEIGHT = 78

type Props = { dish: MenuDish; onOpen: (dish: MenuDish) => void }

export const DishRow = memo(function DishRow({ dish, onOpen }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const [height, setHeight] = useState(MIN_HEIGHT)
  const { name, price } = dish
  const { entry, py, en } = useMemo(() => dishShown(dish), [dish])
  const known = entry ? getDish({ id: entry, simplified: entry }) : null
  const photo = known?.photos?.[0]
  const hasHeat = known && spiceSlots(known).some((slot) => slot !== 'unsure')
  return (
    <Pressable
      role="button"
      aria-label={[name, en, price].filter(Boolean).join(', ')}
      onPress={() => onOpen(dish)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View onLayout={(event) => setHeight(event.nativeEvent.layout.height)} style={styles.photo}>
        {photo ? (
          <CoverPhoto library="dishes" photo={photo} width={PHOTO_WIDTH} height={height} />
        ) : (
          <Icon name="restaurant-outline" size={24} color={palette.textFaint} />
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.first}>
          <ScaledText {...spoken(name)} numberOfLines={1} style={styles.name}>
            {name}
          </ScaledText>
          {!!price && <ScaledText style={styles.price}>{price}</ScaledText>}
        </View>
        <View style={styles.second}>
          <ScaledText numberOfLines={1} style={styles.pinyin}>
            {py}
          </ScaledText>
          {hasHeat && <SpiceMeter dish={known} />}
        </View>
        {!!en && (
          <ScaledText numberOfLines={1} style={styles.english}>
            {en}
          </ScaledText>
        )}
      </View>
    </Pressable>
  )
})

const useStyles = makeStyles((palette) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: MIN_HEIGHT,
    paddingRight: 12,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.8 },
  photo: {
    alignSelf: 'stretch',
    width: PHOTO_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.bg,
  },
  texts: { flex: 1, minWidth: 0, paddingVertical: 8 },
  // a long price goes below the name instead of taking its room
  first: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 12 },
  second: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { fontSize: 17, fontWeight: '600', color: palette.text },
  pinyin: { flex: 1, fontSize: 13, color: palette.accentText },
  english: { fontSize: 13, color: palette.textSecondary },
  price: { marginLeft: 'auto', fontSize: 15, fontWeight: '600', color: palette.text },
}))
