import { useRef } from 'react'
import { View } from 'react-native'
import { showConfirm } from '@/lib/alerts'
import type { DisplayLine } from '@/lib/picture-text/records'
import { hasChinese } from '@/lib/picture-text/words'
import { countedTime } from '@/lib/scan/activity'
import { photosBack } from '@/lib/scan/allowance'
import { scanDetails } from '@/lib/scan/details'
import { AI_STATES, scanActivity } from '@/lib/scan/states'
import { deleteScan, type Scan } from '@/lib/scan/store'
import { useNetwork } from '@/lib/server/network'
import { useUsage } from '@/lib/translation/usage'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { useNow } from '@/ui/use-now'
import { CornerClose } from '@/ui/words/popup/CornerClose'
import { AI_ACTIONS } from './ai-actions'
import { ButtonRow, useCopyButton, type RowButton } from './ButtonRow'

const SECOND = 1000

type Props = { scan: Scan; lines: DisplayLine[]; onClose: () => void; onDeleted: () => void }

/** What is known of a scan, and what can be done with it. */
export function InfoSheet({ onClose, ...props }: Props) {
  const sheet = useRef<BottomSheetHandle>(null)
  const close = () => sheet.current?.close()
  return (
    <BottomSheetModal ref={sheet} visible onClose={onClose} label="About this scan">
      <Details close={close} {...props} />
      <CornerClose onPress={close} />
    </BottomSheetModal>
  )
}

function Details({ scan, lines, onDeleted, close }: Omit<Props, 'onClose'> & { close: () => void }) {
  const styles = useStyles()
  const { status: network } = useNetwork()
  const isBack = photosBack(useUsage().usage)
  const now = useNow(SECOND, countedTime(scanActivity(scan, network)))

  const texts = lines.flatMap(({ hidden, text }) => (hidden ? [] : text.trim() || []))
  const copy = useCopyButton(texts.join('\n'), 'Copy all', 'Copy all text')
  const action = scan.ocr && hasChinese(scan.ocr) ? AI_STATES[scan.aiState].action(scan, isBack) : null
  const ai: RowButton | null = action && {
    icon: 'sparkles',
    title: action.title,
    label: action.label,
    tone: 'accent',
    onPress() {
      close()
      void AI_ACTIONS[action.does](scan.id)
    },
  }
  const remove: RowButton = {
    icon: 'trash-outline',
    title: 'Delete',
    label: 'Delete scan',
    tone: 'danger',
    onPress() {
      close()
      void askAndDelete(scan.id).then((isDeleted) => isDeleted && onDeleted())
    },
  }
  return (
    <>
      <ScaledText accessibilityRole="header" style={styles.title}>
        {scan.title || 'Scan'}
      </ScaledText>
      {scanDetails(scan, lines, { network, photosBack: isBack, now }).map(([name, value], i) => (
        <View key={name} style={[styles.row, i > 0 && styles.divided]}>
          <ScaledText style={styles.name}>{name}</ScaledText>
          <ScaledText style={styles.value}>{value}</ScaledText>
        </View>
      ))}
      <ButtonRow buttons={[...(texts.length > 0 ? [copy] : []), ...(ai ? [ai] : []), remove]} />
    </>
  )
}

export async function askAndDelete(id: string): Promise<boolean> {
  const message =
    'The photo and what was read from it will be removed from this phone. Your photo gallery is not touched.'
  if (!(await showConfirm('Delete scan?', message, 'Delete'))) return false
  deleteScan(id)
  return true
}

const useStyles = makeStyles((palette) => ({
  title: { paddingRight: 44, marginBottom: 8, fontSize: 16, fontWeight: '600', color: palette.text },
  row: { flexDirection: 'row', gap: 8, paddingVertical: 9 },
  divided: { borderTopWidth: 1, borderTopColor: palette.divider },
  name: { width: 60, fontSize: 14, lineHeight: 20, color: palette.textMuted },
  value: { flex: 1, fontSize: 14, lineHeight: 20, color: palette.text },
}))
