import { useRef } from 'react'
import { useWindowDimensions } from 'react-native'
import type { StudyFeature } from '@/lib/study/practice-sources'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { SheetScroll } from '@/ui/sheets/SheetScroll'
import { STUDY_ABOUT_TITLE } from './content'
import { StudyAboutBody } from './StudyAboutBody'

type Props = { visible: boolean; onClose: () => void; feature: StudyFeature }

export function StudyAboutSheet({ visible, onClose, feature }: Props) {
  const sheet = useRef<BottomSheetHandle>(null)
  const { height } = useWindowDimensions()
  const title = STUDY_ABOUT_TITLE[feature]
  return (
    <BottomSheetModal ref={sheet} visible={visible} onClose={onClose} label={title}>
      <PickerHeader title={title} after={<SheetClose inline onPress={() => sheet.current?.close()} />} />
      <SheetScroll isText maxHeight={Math.round(0.7 * height)}>
        <StudyAboutBody feature={feature} />
      </SheetScroll>
    </BottomSheetModal>
  )
}
