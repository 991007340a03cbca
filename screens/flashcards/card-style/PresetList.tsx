import { use, type ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import {
  BUILTIN_PRESETS,
  presetKey,
  presetLabel,
  type PresetRef,
  type SavedPreset,
} from '@/lib/study/card-styles'
import type { FlashcardSettings } from '@/lib/study/flashcard-settings'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { RadioMark } from '@/ui/RadioMark'
import { SheetFrameContext } from '@/ui/sheets/sheet-frame'
import { SheetIconButton } from '@/ui/sheets/SheetIconButton'
import { SheetScroll } from '@/ui/sheets/SheetScroll'
import { SwipeToDelete } from '@/ui/SwipeToDelete'

type Props = {
  settings: FlashcardSettings
  /** Its deletion waits for a confirmation. */
  unwanted: SavedPreset | null
  onPick: (ref: PresetRef) => void
  onMore: (style: SavedPreset) => void
  onDelete: (style: SavedPreset) => void
  /** `isFirst` for settings that belong to no style yet. */
  onSave: (isFirst: boolean) => void
  onUpdate: () => void
}

const OWN_STYLES: PresetRef[] = [
  ...BUILTIN_PRESETS.map(({ id }) => ({ kind: 'builtin' as const, id })),
  { kind: 'custom' },
]

export function PresetList({ settings, unwanted, onPick, onMore, onDelete, onSave, onUpdate }: Props) {
  const styles = useStyles()
  const frame = use(SheetFrameContext)
  const { activePreset, savedPresets, presetEdited } = settings

  const pickRow = (ref: PresetRef, more?: ReactNode) => {
    const isActive = presetKey(ref) === presetKey(activePreset)
    const label = presetLabel(ref, savedPresets, isActive && presetEdited)
    return (
      <PickRow key={presetKey(ref)} {...label} isActive={isActive} onPress={() => onPick(ref)}>
        {more}
      </PickRow>
    )
  }
  return (
    <>
      <SheetScroll maxHeight={Math.max(240, Math.round(0.68 * frame.maxHeight()))}>
        {OWN_STYLES.map((ref) => pickRow(ref))}
        {savedPresets.length > 0 && (
          <ScaledText role="heading" aria-level={2} style={styles.heading}>
            Your styles
          </ScaledText>
        )}
        {savedPresets.map((style) => (
          <SwipeToDelete
            key={style.id}
            onSwipe={() => onDelete(style)}
            modalOpen={unwanted?.id === style.id}
            actionAccessibilityLabel={`Delete ${style.name}`}
            actionStyle={styles.swipeAction}
          >
            {pickRow(
              { kind: 'saved', id: style.id },
              <SheetIconButton
                icon="ellipsis-horizontal"
                label={`Rename or delete ${style.name}`}
                onPress={() => onMore(style)}
              />,
            )}
          </SwipeToDelete>
        ))}
      </SheetScroll>
      {activePreset.kind === 'custom' && (
        <PrimaryButton title="Save as a style" onPress={() => onSave(true)} style={styles.save} />
      )}
      {presetEdited && (
        <View style={[styles.save, styles.buttons]}>
          <PrimaryButton
            title="Save as new style"
            tone="plain"
            size="small"
            onPress={() => onSave(false)}
            style={styles.saveNew}
          />
          <PrimaryButton title="Update style" size="small" onPress={onUpdate} />
        </View>
      )}
    </>
  )
}

type RowProps = {
  name: string
  description: string
  isActive: boolean
  onPress: () => void
  children?: ReactNode
}

function PickRow({ name, description, isActive, onPress, children }: RowProps) {
  const styles = useStyles()
  return (
    <View style={styles.row}>
      <Pressable
        role="radio"
        aria-checked={isActive}
        aria-label={`${name}, ${description}`}
        onPress={onPress}
        style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
      >
        <RadioMark on={isActive} />
        <View style={styles.texts}>
          <ScaledText numberOfLines={1} style={styles.name}>
            {name}
          </ScaledText>
          <ScaledText numberOfLines={1} style={styles.description}>
            {description}
          </ScaledText>
        </View>
      </Pressable>
      {children}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  // hides what a swipe uncovers
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, backgroundColor: palette.card },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 54, paddingVertical: 6 },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, gap: 1 },
  name: { fontSize: 15, fontWeight: '600', color: palette.text },
  description: { fontSize: 13, color: palette.textMuted },
  heading: { marginTop: 14, marginBottom: 4, fontSize: 13, fontWeight: '600', color: palette.textMuted },
  swipeAction: { marginRight: 0, marginVertical: 4 },
  save: { marginTop: 10, marginBottom: 8 },
  buttons: { flexDirection: 'row', gap: 10 },
  saveNew: { flex: 1 },
}))
