import { useRef, useState } from 'react'
import { Pressable, ScrollView, useWindowDimensions, View } from 'react-native'
import { listFullName } from '@/lib/study/learn-lists'
import { getReviewScopeOptions, type ReviewScopeOption } from '@/lib/study/review-rounds'
import { getReviewScope, setReviewScope } from '@/lib/study/review-settings'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { RadioMark } from '@/ui/RadioMark'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { LearnListBadge, listRowName } from '../LearnListBadge'

const TITLE = 'Review from'

/** Limits review to one list or deck. */
export function ReviewScopeSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const styles = useStyles()
  const sheet = useRef<BottomSheetHandle>(null)
  return (
    <BottomSheetModal ref={sheet} visible={visible} onClose={onClose} label={TITLE}>
      <PickerHeader title={TITLE} after={<SheetClose inline onPress={() => sheet.current?.close()} />} />
      <Options
        onSelect={(id) => {
          onClose()
          setReviewScope(id)
        }}
      />
      <ScaledText style={styles.caption}>Words outside your choice keep their own timing.</ScaledText>
    </BottomSheetModal>
  )
}

/** Stands as long as the sheet is open, so every opening counts anew what is due. */
function Options({ onSelect }: { onSelect: (id: string | null) => void }) {
  const styles = useStyles()
  const { height } = useWindowDimensions()
  const [options] = useState(getReviewScopeOptions)
  const [selected] = useState(getReviewScope)
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={[styles.options, { maxHeight: Math.round(0.6 * height) }]}
    >
      {options.map((option, i) => (
        <View key={option.id} style={i > 0 && styles.divider}>
          <OptionRow
            option={option}
            isSelected={option.id === selected}
            onPress={() => onSelect(option.id)}
          />
        </View>
      ))}
    </ScrollView>
  )
}

type RowProps = { option: ReviewScopeOption; isSelected: boolean; onPress: () => void }

function OptionRow({ option: { def, waiting }, isSelected, onPress }: RowProps) {
  const styles = useStyles()
  const due = `${waiting.toLocaleString()} due`
  return (
    <Pressable
      role="radio"
      aria-checked={isSelected}
      aria-label={`${def ? listFullName(def) : 'All words'}, ${due}`}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <RadioMark on={isSelected} />
      {def && <LearnListBadge def={def} />}
      <ScaledText numberOfLines={1} style={styles.name}>
        {optionName(def)}
      </ScaledText>
      <ScaledText numberOfLines={1} style={styles.due}>
        {due}
      </ScaledText>
    </Pressable>
  )
}

function optionName(list: ReviewScopeOption['def']): string {
  if (!list) return 'All words'
  return list.kind === 'freq' ? 'Most common words' : listRowName(list)
}

const useStyles = makeStyles((palette) => ({
  options: { flexGrow: 0 },
  divider: { borderTopWidth: 1, borderTopColor: palette.divider },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 50 },
  pressed: { opacity: 0.6 },
  name: { flex: 1, fontSize: 15, color: palette.text },
  due: { fontSize: 13, fontVariant: ['tabular-nums'], color: palette.textMuted },
  caption: { marginTop: 12, fontSize: 13, lineHeight: 18, color: palette.textMuted },
}))
