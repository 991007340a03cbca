import { useRef } from 'react'
import { Pressable, useWindowDimensions, View } from 'react-native'
import type { AuthUser } from '@/lib/server/auth'
import { AVATAR_KEYS, resolveAvatar, type AvatarKey } from '@/ui/avatars'
import { KavloAvatar } from '@/ui/KavloAvatar'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { SheetScroll } from '@/ui/sheets/SheetScroll'

const TITLE = 'Choose your kavlo'

type Props = { visible: boolean; user: AuthUser; onChoose: (avatar: AvatarKey) => void; onClose: () => void }

export function AvatarSheet({ visible, user, onChoose, onClose }: Props) {
  const styles = useStyles()
  const sheet = useRef<BottomSheetHandle>(null)
  const { height } = useWindowDimensions()
  const current = resolveAvatar(user.avatar, user.id)
  return (
    <BottomSheetModal ref={sheet} visible={visible} onClose={onClose} label={TITLE}>
      <PickerHeader title={TITLE} after={<SheetClose inline onPress={() => sheet.current?.close()} />} />
      <SheetScroll maxHeight={Math.round(0.6 * height)}>
        <View accessibilityRole="radiogroup" style={styles.avatars}>
          {AVATAR_KEYS.map((avatar) => (
            <Pressable
              key={avatar}
              accessibilityRole="radio"
              accessibilityLabel={avatar}
              aria-checked={avatar === current}
              onPress={() => onChoose(avatar)}
              style={({ pressed }) => [
                styles.frame,
                avatar === current && styles.current,
                pressed && styles.pressed,
              ]}
            >
              <KavloAvatar user={{ id: user.id, avatar }} size={76} />
            </Pressable>
          ))}
        </View>
      </SheetScroll>
    </BottomSheetModal>
  )
}

const useStyles = makeStyles((palette) => ({
  avatars: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 12, paddingVertical: 12 },
  frame: { padding: 3, borderRadius: 43, borderWidth: 2, borderColor: 'transparent', opacity: 0.8 },
  current: { borderColor: palette.accent, opacity: 1 },
  pressed: { opacity: 0.6 },
}))
