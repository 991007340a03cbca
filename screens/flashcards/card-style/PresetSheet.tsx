import { useRef, useState } from 'react'
import { Keyboard, View } from 'react-native'
import { presetKey, type SavedPreset } from '@/lib/study/card-styles'
import type { FlashcardSettings } from '@/lib/study/flashcard-settings'
import { ActionRow } from '@/ui/ActionRow'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog'
import { BackPill } from '@/ui/sheets/panels/BackPill'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { NameStep } from './NameStep'
import { PresetList } from './PresetList'

const TITLE = 'Styles'

type Step = { kind: 'list' } | { kind: 'name'; isFirst: boolean } | { kind: 'more' | 'rename'; id: string }
const LIST: Step = { kind: 'list' }

type Props = { settings: FlashcardSettings; visible: boolean; onClose: () => void }

/** Where styles are picked, saved, renamed and deleted. */
export function PresetSheet({ settings: s, visible, onClose }: Props) {
  const styles = useStyles()
  const sheet = useRef<BottomSheetHandle>(null)
  const [step, setStep] = useState(LIST)
  const [unwanted, setUnwanted] = useState<SavedPreset | null>(null)
  const close = () => sheet.current?.close()

  const style = 'id' in step ? s.savedPresets.find(({ id }) => id === step.id) : undefined
  const goBack = () => {
    Keyboard.dismiss()
    setStep(step.kind === 'rename' && style ? { kind: 'more', id: style.id } : LIST)
  }

  const content = () => {
    if (step.kind === 'name')
      return (
        <NameStep
          title={step.isFirst ? 'Save as a style' : 'Save as new style'}
          backTo={TITLE}
          note="Saves what is set under On the card and Audio."
          saved={s.savedPresets}
          onBack={goBack}
          onSave={(name) => {
            s.savePreset(name)
            close()
          }}
        />
      )
    // another device may have deleted it meanwhile
    if (!style)
      return (
        <>
          <PickerHeader title={TITLE} after={<SheetClose inline onPress={close} />} />
          <PresetList
            settings={s}
            unwanted={unwanted}
            onPick={(ref) => {
              if (presetKey(ref) !== presetKey(s.activePreset)) s.selectPreset(ref)
              close()
            }}
            onMore={({ id }) => setStep({ kind: 'more', id })}
            onDelete={setUnwanted}
            onSave={(isFirst) => setStep({ kind: 'name', isFirst })}
            onUpdate={() => {
              s.updatePreset()
              close()
            }}
          />
        </>
      )
    if (step.kind === 'rename')
      return (
        <NameStep
          title="Rename style"
          backTo={style.name}
          renamed={style}
          saved={s.savedPresets}
          onBack={goBack}
          onSave={(name) => {
            s.renamePreset(style.id, name)
            setStep(LIST)
          }}
        />
      )
    return (
      <>
        <PickerHeader title={style.name} before={<BackPill label={TITLE} onPress={goBack} />} />
        <View style={styles.actions}>
          <ActionRow
            label="Rename"
            icon="pencil-outline"
            onPress={() => setStep({ kind: 'rename', id: style.id })}
          />
          <ActionRow
            label="Delete"
            icon="trash-outline"
            danger
            right={null}
            onPress={() => setUnwanted(style)}
          />
        </View>
      </>
    )
  }

  return (
    <BottomSheetModal
      ref={sheet}
      visible={visible}
      label={TITLE}
      keyboardAvoiding
      onBackPress={() => {
        const isInside = step.kind === 'name' || !!style
        if (isInside) goBack()
        return isInside
      }}
      onClose={() => {
        setStep(LIST)
        onClose()
      }}
    >
      {content()}
      {unwanted && (
        <ConfirmDialog
          title={`Delete ${unwanted.name}?`}
          action="Delete"
          onClose={(confirmed) => {
            setUnwanted(null)
            if (!confirmed) return
            s.deletePreset(unwanted.id)
            setStep(LIST)
          }}
        >
          <ScaledText style={styles.message}>Removing a style never changes how your cards look.</ScaledText>
        </ConfirmDialog>
      )}
    </BottomSheetModal>
  )
}

const useStyles = makeStyles((palette) => ({
  actions: { gap: 10, paddingVertical: 12 },
  message: { fontSize: 15, lineHeight: 21, color: palette.textSecondary },
}))
