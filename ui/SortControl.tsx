import { useRef, useState } from 'react'
import { Pressable, View } from 'react-native'
import type { SortMenu } from '@/lib/browse/sort'
import { useTheme } from '@/lib/theme/theme'
import { BottomSheetModal, type BottomSheetHandle } from './sheets/BottomSheetModal'
import { ScaledText } from './font-scale'
import { Icon } from './Icon'
import { makeStyles } from './make-styles'
import { PickerHeader } from './sheets/PickerHeader'
import { SheetClose } from './sheets/SheetIconButton'

type Props = { menu: SortMenu; sort: string; onSelect: (key: string) => void }

/** Says how a list is sorted, and offers the other orders. */
export function SortControl({ menu, sort, onSelect }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const sheet = useRef<BottomSheetHandle>(null)
  const [open, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <>
      <Pressable
        role="button"
        hitSlop={8}
        onPress={() => setOpen(true)}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <Icon name="swap-vertical" size={13} color={palette.textMuted} />
        <ScaledText style={styles.current}>{menu.find((option) => option?.key === sort)?.label}</ScaledText>
        <Icon name="chevron-down" size={13} color={palette.textMuted} />
      </Pressable>
      <BottomSheetModal ref={sheet} visible={open} onClose={close} label="Sort">
        <PickerHeader title="Sort" after={<SheetClose inline onPress={() => sheet.current?.close()} />} />
        {menu.map((option, i) =>
          option ? (
            <Pressable
              key={option.key}
              role="radio"
              aria-checked={option.key === sort}
              onPress={() => {
                close()
                onSelect(option.key)
              }}
              style={({ pressed }) => [styles.option, pressed && styles.pressed]}
            >
              <ScaledText style={[styles.label, option.key === sort && styles.chosen]}>
                {option.label}
              </ScaledText>
              {option.key === sort && <Icon name="checkmark" size={20} color={palette.accentText} />}
            </Pressable>
          ) : (
            <View key={i} style={styles.divider} />
          ),
        )}
      </BottomSheetModal>
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  current: { fontSize: 13, color: palette.textSecondary },
  option: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  label: { flex: 1, fontSize: 16, color: palette.text },
  chosen: { color: palette.accentText },
  divider: { height: 1, marginVertical: 4, backgroundColor: palette.divider },
  pressed: { opacity: 0.6 },
}))
