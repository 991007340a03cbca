import type { RefObject } from 'react'
import { Text, View } from 'react-native'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { spoken } from '@/ui/spoken'
import { pushWordDetail } from '@/ui/words/navigate-to-word'
import { WordPopup } from '@/ui/words/popup/WordPopup'
import type { PickCard } from './use-picks'

type Props = {
  card: PickCard | null
  sheet: RefObject<BottomSheetHandle | null>
  onClose: (card: PickCard) => void
  onCardHeight: (height: number) => void
}

/** Tells of what was picked on the map, which stays usable behind it. */
export function MapCard({ card, sheet, onCardHeight, ...props }: Props) {
  if (!card) return null
  const onClose = () => props.onClose(card)
  if (!('word' in card))
    return <NameCard name={card} sheet={sheet} onClose={onClose} onCardHeight={onCardHeight} />
  const { word, meaning } = card
  return (
    <WordPopup
      ref={sheet}
      word={word}
      onClose={onClose}
      onCardHeight={onCardHeight}
      fromMap
      contextMeaning={meaning}
      onNavigate={({ id }, side) => {
        onClose()
        pushWordDetail(id, side)
      }}
    />
  )
}

type NameCardProps = Omit<Props, 'card' | 'onClose'> & {
  name: { zh: string; en: string }
  onClose: () => void
}

/** For a name that is no word of the dictionary. */
function NameCard({ name, sheet, onClose, onCardHeight }: NameCardProps) {
  const styles = useStyles()
  return (
    <BottomSheetModal ref={sheet} visible modeless shows={name} onClose={onClose} onCardHeight={onCardHeight}>
      <View style={styles.row}>
        <View style={styles.names}>
          <Text {...spoken(name.zh)} role="heading" style={styles.chinese}>
            {name.zh}
          </Text>
          {name.en !== '' && <Text style={styles.english}>{name.en}</Text>}
        </View>
        <SheetClose onPress={() => sheet.current?.close()} />
      </View>
    </BottomSheetModal>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', gap: 12, paddingBottom: 12 },
  names: { flex: 1, gap: 2 },
  chinese: { fontSize: 24, lineHeight: 32, fontWeight: '700', color: palette.text },
  english: { fontSize: 15, lineHeight: 21, color: palette.textSecondary },
}))
