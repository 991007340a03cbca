import { Pressable, View, type PressableProps } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  /** Opens the page of the card's word. */
  onDetails: () => void
  /** For the dish of a scanned menu. */
  onOrder?: () => void
}

/** Where a card leads. */
export function WordCardFooter({ onDetails, onOrder }: Props) {
  const { accentText } = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.row}>
      {onOrder && (
        <CardButton aria-label="Order this dish" onPress={onOrder}>
          <Icon name="restaurant-outline" size={16} color={accentText} />
          <ScaledText style={styles.text}>Order</ScaledText>
        </CardButton>
      )}
      <CardButton onPress={onDetails}>
        <ScaledText style={styles.text}>View Details</ScaledText>
        <Icon name="chevron-forward" size={16} color={accentText} />
      </CardButton>
    </View>
  )
}

function CardButton(props: PressableProps) {
  const styles = useStyles()
  return (
    <Pressable role="button" style={({ pressed }) => [styles.button, pressed && styles.pressed]} {...props} />
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', gap: 8, marginTop: 16 },
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingVertical: 11,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.accent,
  },
  pressed: { opacity: 0.7 },
  text: { fontSize: 14, fontWeight: '700', color: palette.accentText },
}))
