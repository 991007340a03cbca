import { useRef, useState } from 'react'
import { Pressable, ScrollView, useWindowDimensions, View } from 'react-native'
import type { GroupCount } from '@/lib/topics/topic-page'
import { useTheme } from '@/lib/theme/theme'
import { pressedState } from '@/platform/spoken-state'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'

const ANY = 'Any cuisine'

type Props = {
  cuisines: readonly GroupCount[]
  /** Of all dishes. */
  total: number
  chosen: string | null
  onSelect: (cuisine: string | null) => void
}

/** Says which cuisine is shown, and offers the others. */
export function CuisineChip({ cuisines, total, chosen, onSelect }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const sheet = useRef<BottomSheetHandle>(null)
  const [open, setOpen] = useState(false)
  const { height } = useWindowDimensions()
  const name = cuisines.find(({ key }) => key === chosen)?.name ?? chosen
  const select = (key: string | null) => {
    setOpen(false)
    if (key !== chosen) onSelect(key)
  }
  return (
    <>
      <Pressable
        role="button"
        aria-label={name ? `${name} cuisine` : ANY}
        accessibilityHint="Opens the list of cuisines"
        hitSlop={8}
        onPress={() => setOpen(true)}
        style={({ pressed }) => [styles.chip, !!name && styles.on, pressed && styles.pressed]}
      >
        <ScaledText style={[styles.chipText, !!name && styles.textOn]}>{name ?? ANY}</ScaledText>
        <Icon name="chevron-down-outline" size={13} color={name ? palette.accentText : palette.textMuted} />
      </Pressable>
      <BottomSheetModal ref={sheet} visible={open} onClose={() => setOpen(false)} label="Cuisine">
        <PickerHeader title="Cuisine" after={<SheetClose inline onPress={() => sheet.current?.close()} />} />
        <ScrollView showsVerticalScrollIndicator={false} style={{ maxHeight: Math.round(height * 0.6) }}>
          <Row name={ANY} text={ANY} count={total} on={chosen === null} onPress={() => select(null)} />
          <View style={styles.divider} />
          {cuisines.map(({ key, name, count }) => (
            <Row
              key={key}
              name={name}
              text={`${key} ${name}`}
              count={count}
              on={key === chosen}
              onPress={() => select(key)}
            />
          ))}
        </ScrollView>
      </BottomSheetModal>
    </>
  )
}

type RowProps = { name: string; text: string; count: number; on: boolean; onPress: () => void }

function Row({ name, text, count, on, onPress }: RowProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={`${name}, ${count} ${count === 1 ? 'dish' : 'dishes'}`}
      {...pressedState(on)}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <ScaledText style={[styles.text, on && styles.textOn]}>{text}</ScaledText>
      <ScaledText style={styles.count}>{count.toLocaleString()}</ScaledText>
      <View style={styles.mark}>{on && <Icon name="checkmark" size={20} color={palette.accentText} />}</View>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 28,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.cardBorder,
  },
  on: { borderColor: palette.accent, backgroundColor: palette.accentDim },
  pressed: { opacity: 0.6 },
  chipText: { fontSize: 12, fontWeight: '600', color: palette.textMuted },
  textOn: { color: palette.accentText },
  divider: { height: 1, marginVertical: 4, backgroundColor: palette.divider },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  text: { flex: 1, fontSize: 16, color: palette.text },
  count: { fontSize: 14, fontVariant: ['tabular-nums'], color: palette.textMuted },
  mark: { width: 22 },
}))
