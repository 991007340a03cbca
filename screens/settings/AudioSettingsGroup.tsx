import { useFocusEffect } from 'expo-router'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { previewSpeed } from '@/lib/audio/engine'
import { effectiveMode } from '@/lib/audio/playback-plan'
import {
  AUDIO_SPEEDS,
  getAudioMode,
  getAudioSpeed,
  setAudioMode,
  setAudioSpeed,
  useAudioPrefsVersion,
  type AudioMode,
} from '@/lib/audio/preferences'
import { getPhoneVoiceState, refreshPhoneVoices, selectedVoiceRowId } from '@/lib/audio/voices'
import { devWarn } from '@/lib/dev-log'
import { useTheme } from '@/lib/theme/theme'
import { onAppActive } from '@/platform/app-state'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { ChoiceRow, SettingsGroup } from './parts'
import { PhoneVoiceSheet } from './PhoneVoiceSheet'

const MODES: { mode: AudioMode; label: string; description: string }[] = [
  {
    mode: 'natural',
    label: 'Natural voice',
    description:
      'Clear, natural-sounding audio made for each word and example. Needs internet the first time each one plays. Words without audio stay silent.',
  },
  {
    mode: 'backup',
    label: 'Natural voice, phone voice as backup',
    description:
      "When a word has no audio yet, or you're offline, your phone's built-in voice reads it instead.",
  },
  {
    mode: 'phone',
    label: "Phone's built-in voice",
    description: 'Your phone reads everything aloud. Works fully offline, but sounds more robotic.',
  },
]

const SPEED_LABELS = { 0.6: 'Slower', 0.8: 'Slow', 1: 'Normal', 1.2: 'Fast' }
const SPEEDS = AUDIO_SPEEDS.map((speed) => ({
  speed,
  label: SPEED_LABELS[speed],
  spokenLabel: `${SPEED_LABELS[speed]}, ${speed} times normal speed`,
}))

export function AudioSettingsGroup() {
  const styles = useStyles()
  const palette = useTheme()
  const [sheetOpen, setSheetOpen] = useState(false)
  useAudioPrefsVersion()
  useFocusEffect(keepVoicesFresh)

  const { ready, checkedAt, voices } = getPhoneVoiceState()
  const currentMode = effectiveMode(getAudioMode(), ready)
  const selected = selectedVoiceRowId(voices)
  const noVoiceSheet = currentMode === 'natural'

  const chooseSpeed = (speed: number) => {
    setAudioSpeed(speed)
    previewSpeed().catch((error) => devWarn('speed sample failed', error))
  }

  return (
    <SettingsGroup
      title="Audio"
      note="Words with more than one reading, like 长 zhǎng, always use the natural voice. Your phone can't be told which reading to say."
    >
      <View accessibilityRole="radiogroup" style={styles.modes}>
        {MODES.map(({ mode, label, description }) => (
          <ModeRow
            key={mode}
            label={label}
            description={description}
            chosen={mode === currentMode}
            disabled={mode !== 'natural' && !ready}
            onPress={() => setAudioMode(mode)}
          />
        ))}
      </View>

      {!ready && checkedAt !== null && (
        <View style={[styles.block, styles.missing]}>
          <Icon name="information-circle-outline" size={18} color={palette.textMuted} />
          <Text style={styles.missingText}>
            No Chinese voice is installed on this phone, so the phone voice options are off. Install one in
            your phone&apos;s speech settings, then come back.
          </Text>
        </View>
      )}

      <Pressable
        role="button"
        disabled={noVoiceSheet}
        onPress={() => setSheetOpen(true)}
        style={({ pressed }) => [
          styles.block,
          styles.voice,
          noVoiceSheet && styles.off,
          pressed && styles.pressed,
        ]}
      >
        <Text style={styles.voiceLabel}>Phone voice</Text>
        <Text numberOfLines={1} style={styles.voiceName}>
          {voices.find(({ id }) => id === selected)?.label}
        </Text>
        <Icon name="chevron-forward" size={18} color={palette.textFaint} />
      </Pressable>

      <View style={[styles.block, styles.speed]}>
        <View>
          <Text style={styles.label}>Speed</Text>
          <Text style={styles.description}>All audio: words, examples, Translate and the phone voice.</Text>
        </View>
        <ChoiceRow
          choices={SPEEDS}
          isChosen={({ speed }) => speed === getAudioSpeed()}
          onChoose={({ speed }) => chooseSpeed(speed)}
        >
          {({ speed }, color) => <Text style={[styles.figure, { color }]}>{speed.toFixed(1)}</Text>}
        </ChoiceRow>
      </View>

      <PhoneVoiceSheet visible={sheetOpen} onClose={() => setSheetOpen(false)} />
    </SettingsGroup>
  )
}

/** The user may leave to install a voice, and come back. */
const keepVoicesFresh = () => {
  void refreshPhoneVoices()
  return onAppActive(() => void refreshPhoneVoices())
}

type ModeRowProps = {
  label: string
  description: string
  chosen: boolean
  disabled: boolean
  onPress: () => void
}

function ModeRow({ label, description, chosen, disabled, onPress }: ModeRowProps) {
  const styles = useStyles()
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={label}
      aria-checked={chosen}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.mode, disabled && styles.off, pressed && styles.pressed]}
    >
      <View style={[styles.ring, chosen && styles.ringChosen]}>{chosen && <View style={styles.dot} />}</View>
      <View style={styles.modeText}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.description}>{description}</Text>
      </View>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  modes: { gap: 14 },
  mode: { flexDirection: 'row', gap: 12 },
  modeText: { flex: 1, gap: 2 },
  off: { opacity: 0.38 },
  pressed: { opacity: 0.7 },
  ring: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    borderWidth: 2,
    borderColor: palette.textFaint,
  },
  ringChosen: { borderColor: palette.accent },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: palette.accent },
  label: { fontSize: 14, fontWeight: '600', color: palette.text },
  description: { fontSize: 13, lineHeight: 18, color: palette.textMuted },
  block: { marginTop: 14, paddingTop: 14, borderTopWidth: 1, borderTopColor: palette.divider },
  missing: { flexDirection: 'row', gap: 10 },
  missingText: { flex: 1, fontSize: 13, lineHeight: 18, color: palette.textMuted },
  voice: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  voiceLabel: { flex: 1, fontSize: 14, fontWeight: '600', color: palette.text },
  voiceName: { flexShrink: 1, fontSize: 13, color: palette.textMuted },
  speed: { gap: 12 },
  figure: { fontSize: 16, lineHeight: 22, fontVariant: ['tabular-nums'] },
}))
