import { useRef } from 'react'
import { Pressable, useWindowDimensions, View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import type { PeekItem } from '@/lib/topics/peek-row'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { SheetScroll } from '@/ui/sheets/SheetScroll'
import { PersonMark } from './PersonMark'

export interface PeekList {
  title: string
  items: readonly PeekItem[]
  icon: IconName
  /** For people. */
  round?: boolean
  onNavigate: (word: SearchResult) => void
}

type Props = PeekList & { visible: boolean; onClose: () => void }

const HEIGHT = 0.68
const THUMB = 44

/** All that a row has only room to begin. */
export function PeekSheet({ title, items, icon, round, onNavigate, visible, onClose }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const sheet = useRef<BottomSheetHandle>(null)
  const { height } = useWindowDimensions()
  return (
    <BottomSheetModal ref={sheet} visible={visible} onClose={onClose} label={title}>
      <PickerHeader title={title} after={<SheetClose inline onPress={() => sheet.current?.close()} />} />
      <SheetScroll maxHeight={Math.round(HEIGHT * height)}>
        {items.map(({ word, line }) => (
          <Pressable
            key={word.id}
            role="button"
            aria-label={`${word.simplified}, ${word.pinyin}`}
            onPress={() => {
              onClose()
              onNavigate(word)
            }}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          >
            {round ? (
              <PersonMark name={word.simplified} size={THUMB} />
            ) : (
              <View style={styles.thumb}>
                <Icon name={icon} size={20} color={palette.textFaint} />
              </View>
            )}
            <View style={styles.texts}>
              <ScaledText numberOfLines={1} style={styles.pinyin}>
                <ScaledText style={styles.name}>{word.simplified}</ScaledText>{' '}
                {keepPinyinTogether(word.pinyin)}
              </ScaledText>
              {!!line && (
                <ScaledText numberOfLines={1} style={styles.line}>
                  {line}
                </ScaledText>
              )}
            </View>
          </Pressable>
        ))}
      </SheetScroll>
    </BottomSheetModal>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  pressed: { opacity: 0.7 },
  thumb: {
    width: THUMB,
    height: THUMB,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: palette.bg,
  },
  texts: { flex: 1, minWidth: 0 },
  name: { fontSize: 17, fontWeight: '600', color: palette.text },
  pinyin: { fontSize: 14, lineHeight: 24, color: palette.accentText },
  line: { fontSize: 13, lineHeight: 18, color: palette.textMuted },
}))
