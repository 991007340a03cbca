import { useRef } from 'react'
import { View } from 'react-native'
import { dishShown } from '@/lib/scan/dish-order'
import type { MenuDish } from '@/lib/scan/menu'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { CornerClose } from '@/ui/words/popup/CornerClose'
import { TappableText } from '@/ui/words/TappableText'
import { ButtonRow, useCopyButton } from '../ButtonRow'

type Props = { dish: MenuDish; onOrder: () => void; onClose: () => void }

/** A dish that the dictionary doesn't have. */
export function DishSheet({ dish, onOrder, onClose }: Props) {
  const styles = useStyles()
  const sheet = useRef<BottomSheetHandle>(null)
  const { name, price } = dish
  const { py, en } = dishShown(dish)
  const copy = useCopyButton(name, 'Copy', 'Copy the name')
  return (
    <BottomSheetModal ref={sheet} visible onClose={onClose} label={name}>
      <View style={styles.top}>
        <TappableText text={name} chineseLine side="food" style={styles.name} />
      </View>
      {!!py && <ScaledText style={styles.pinyin}>{py}</ScaledText>}
      {!!en && <ScaledText style={styles.text}>{en}</ScaledText>}
      {!!price && <ScaledText style={styles.text}>{price}</ScaledText>}
      <ButtonRow
        buttons={[
          copy,
          { icon: 'restaurant', title: 'Order', label: 'Order this dish', tone: 'accent', onPress: onOrder },
        ]}
      />
      <CornerClose onPress={() => sheet.current?.close()} />
    </BottomSheetModal>
  )
}

const useStyles = makeStyles((palette) => ({
  top: { paddingRight: 44 },
  name: { fontSize: 28, lineHeight: 38, fontWeight: '600', color: palette.text },
  pinyin: { marginTop: 2, fontSize: 16, color: palette.accentText },
  text: { marginTop: 6, fontSize: 16, lineHeight: 23, color: palette.textSecondary },
}))
