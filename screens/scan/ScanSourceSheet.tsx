import { useRef } from 'react'
import { Pressable, View } from 'react-native'
import { NO_PHOTOS_LEFT, photoCost, photosOut } from '@/lib/scan/allowance'
import { useAutoAi } from '@/lib/scan/pipeline'
import { useTheme } from '@/lib/theme/theme'
import { getCachedUsage } from '@/lib/translation/usage'
import type { PhotoSource } from '@/platform/photo-picker'
import { ScaledText } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'

const TITLE = 'Scan Chinese text'

type Props = { visible: boolean; onClose: () => void; onChoose: (source: PhotoSource) => void }

export function ScanSourceSheet({ visible, onClose, onChoose }: Props) {
  const sheet = useRef<BottomSheetHandle>(null)
  return (
    <BottomSheetModal ref={sheet} visible={visible} onClose={onClose} label={TITLE}>
      <PickerHeader title={TITLE} after={<SheetClose inline onPress={() => sheet.current?.close()} />} />
      <Content onChoose={onChoose} />
    </BottomSheetModal>
  )
}

function Content({ onChoose }: Pick<Props, 'onChoose'>) {
  const styles = useStyles()
  const [autoAi] = useAutoAi()
  const usage = getCachedUsage()
  const isOut = autoAi && photosOut(usage)
  const works = 'Photos and screenshots both work.'
  return (
    <View style={styles.content}>
      <ScaledText style={styles.text}>
        {autoAi
          ? 'Tap any word to look it up. AI translates each line.'
          : 'Tap any word to look it up, or improve it with AI.'}
      </ScaledText>
      <View style={styles.sources}>
        <Source icon="camera-outline" title="Take a photo" onPress={() => onChoose('camera')} />
        <Source
          icon="images-outline"
          title="Choose a photo"
          label="Choose a photo or screenshot"
          onPress={() => onChoose('library')}
        />
      </View>
      <ScaledText style={[styles.foot, isOut && styles.out]}>
        {isOut ? NO_PHOTOS_LEFT : autoAi ? `${works} ${photoCost(usage)}` : works}
      </ScaledText>
    </View>
  )
}

type SourceProps = { icon: IconName; title: string; label?: string; onPress: () => void }

function Source({ icon, title, label, onPress }: SourceProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.source, pressed && styles.pressed]}
    >
      <Icon name={icon} size={28} color={palette.accentText} />
      <ScaledText style={styles.sourceText}>{title}</ScaledText>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  content: { gap: 16, paddingTop: 8 },
  text: { fontSize: 15, lineHeight: 21, color: palette.textSecondary },
  sources: { flexDirection: 'row', gap: 12 },
  source: {
    flex: 1,
    alignItems: 'center',
    gap: 8,
    paddingVertical: 20,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  sourceText: { fontSize: 15, fontWeight: '600', textAlign: 'center', color: palette.text },
  pressed: { opacity: 0.7 },
  foot: { fontSize: 13, lineHeight: 18, color: palette.textMuted },
  out: { color: palette.warning },
}))
