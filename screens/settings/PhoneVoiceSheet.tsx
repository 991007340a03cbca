import { useRef, useSyncExternalStore } from 'react'
import { Pressable, Text, View } from 'react-native'
import {
  getPlaybackState,
  onPlaybackChange,
  previewKey,
  previewPhoneVoice,
  stopPlayback,
} from '@/lib/audio/engine'
import { setPhoneVoiceId, useAudioPrefsVersion } from '@/lib/audio/preferences'
import { getPhoneVoiceState, selectedVoiceRowId, type VoiceRow } from '@/lib/audio/voices'
import { devWarn } from '@/lib/dev-log'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { SheetScroll } from '@/ui/sheets/SheetScroll'

const SECTIONS = [
  { region: null, title: null },
  { region: 'CN', title: 'Mandarin, mainland' },
  { region: 'TW', title: 'Mandarin, Taiwan' },
] as const

const isPreview = (key: string | null) => !!key?.startsWith('preview:')

export function PhoneVoiceSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const sheet = useRef<BottomSheetHandle>(null)
  const close = () => {
    if (isPreview(getPlaybackState().key)) stopPlayback()
    onClose()
  }
  return (
    <BottomSheetModal ref={sheet} visible={visible} onClose={close} label="Phone voice">
      <PickerHeader
        title="Phone voice"
        after={<SheetClose inline onPress={() => sheet.current?.close()} />}
      />
      <Voices />
    </BottomSheetModal>
  )
}

function Voices() {
  const styles = useStyles()
  useAudioPrefsVersion()
  const previewed = useSyncExternalStore(onPlaybackChange, previewedKey, previewedKey)
  const { voices } = getPhoneVoiceState()
  const selected = selectedVoiceRowId(voices)
  return (
    <>
      <SheetScroll maxHeight={420}>
        <View accessibilityRole="radiogroup">
          {SECTIONS.map(({ region, title }) => {
            const rows = voices.filter((row) => row.region === region)
            if (rows.length === 0) return null
            return (
              <View key={region}>
                {title && <Text style={styles.section}>{title}</Text>}
                {rows.map((row) => (
                  <VoiceChoice
                    key={row.id}
                    row={row}
                    chosen={row.id === selected}
                    previewing={previewKey(row.id) === previewed}
                  />
                ))}
              </View>
            )
          })}
        </View>
      </SheetScroll>
      <Text style={styles.hint}>Add or download voices in your phone&apos;s Settings › Text-to-speech.</Text>
    </>
  )
}

function previewedKey(): string | null {
  const { key, isPlaying } = getPlaybackState()
  return isPlaying && isPreview(key) ? key : null
}

type VoiceChoiceProps = { row: VoiceRow; chosen: boolean; previewing: boolean }

function VoiceChoice({ row: { id, label, sub, needsInternet }, chosen, previewing }: VoiceChoiceProps) {
  const palette = useTheme()
  const styles = useStyles()
  const preview = () => previewPhoneVoice(id).catch((error) => devWarn('voice preview failed', error))
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={label}
      aria-checked={chosen}
      onPress={() => setPhoneVoiceId(id)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Pressable
        role="button"
        aria-label={`${previewing ? 'Stop' : 'Preview'} ${label}`}
        hitSlop={6}
        onPress={previewing ? stopPlayback : preview}
        style={({ pressed }) => [styles.preview, previewing && styles.previewing, pressed && styles.pressed]}
      >
        <Icon
          name={previewing ? 'stop' : 'play'}
          size={14}
          color={previewing ? palette.accent : palette.textMuted}
        />
      </Pressable>
      <View style={styles.text}>
        <Text numberOfLines={1} style={styles.label}>
          {label}
        </Text>
        <Text style={[styles.sub, needsInternet && styles.warning]}>{sub}</Text>
      </View>
      {chosen && <Icon name="checkmark" size={20} color={palette.accent} />}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  section: {
    marginTop: 14,
    marginBottom: 4,
    fontSize: 12,
    fontWeight: '600',
    letterSpacing: 0.5,
    textTransform: 'uppercase',
    color: palette.textMuted,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 9 },
  pressed: { opacity: 0.7 },
  preview: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    borderWidth: 1,
    borderColor: palette.inputBorder,
  },
  previewing: { borderColor: palette.accent, backgroundColor: palette.accentDim },
  text: { flex: 1 },
  label: { fontSize: 15, color: palette.text },
  sub: { fontSize: 12, lineHeight: 17, color: palette.textMuted },
  warning: { color: palette.warning },
  hint: { paddingTop: 10, fontSize: 12, lineHeight: 17, color: palette.textMuted },
}))
