import { Text, View } from 'react-native'
import { useListTraditional } from '@/lib/dictionary/list-traditional'
import { cameraSearchSupported, useFullQuality } from '@/lib/camera/support'
import { useAutoAi } from '@/lib/scan/pipeline'
import { useSwipeHaptics } from '@/lib/study/swipe-haptics'
import { SCALE_PRESETS, scaledSize } from '@/lib/theme/text-scale'
import { setThemeMode, useThemeMode } from '@/lib/theme/theme'
import { ScaledText, useFontScale } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { ScrollPage } from '@/ui/ScrollPage'
import { AudioSettingsGroup } from './AudioSettingsGroup'
import { ChoiceRow, SettingsGroup, SwitchRow } from './parts'

const THEMES = [
  { mode: 'system', label: 'System', icon: 'phone-portrait-outline' },
  { mode: 'light', label: 'Light', icon: 'sunny-outline' },
  { mode: 'dark', label: 'Dark', icon: 'moon-outline' },
] as const

export function PreferencesScreen() {
  const styles = useStyles()
  const themeMode = useThemeMode()
  const { scale, setScale } = useFontScale()
  const [traditional, setTraditional] = useListTraditional()
  const [haptics, setHaptics] = useSwipeHaptics()
  const [fullQuality, setFullQuality] = useFullQuality()
  const [autoAi, setAutoAi] = useAutoAi()

  return (
    <ScrollPage title="Preferences" gap={28}>
      <SettingsGroup title="Theme" note="System follows your phone's light or dark setting.">
        <ChoiceRow
          choices={THEMES}
          isChosen={({ mode }) => mode === themeMode}
          onChoose={({ mode }) => setThemeMode(mode)}
        >
          {({ icon }, color) => <Icon name={icon} size={20} color={color} />}
        </ChoiceRow>
      </SettingsGroup>

      <SettingsGroup title="Text size" note="Dictionary text only. Menus keep their size.">
        <ChoiceRow
          choices={SCALE_PRESETS}
          isChosen={({ value }) => value === scale}
          onChoose={({ value }) => setScale(value)}
        >
          {({ value }, color) => (
            <Text style={[styles.sample, { fontSize: scaledSize(16, value), color }]}>Aa</Text>
          )}
        </ChoiceRow>
        <View style={styles.preview}>
          <ScaledText style={styles.word}>学习</ScaledText>
          <ScaledText style={styles.pinyin}>xuéxí</ScaledText>
          <ScaledText style={styles.meaning}>to study; to learn</ScaledText>
        </View>
      </SettingsGroup>

      <SettingsGroup title="Characters">
        <SwitchRow
          label="Traditional in word lists"
          description="Shows the traditional form next to the simplified one in search results, decks and word lists. Word pages always show both."
          value={traditional}
          onChange={setTraditional}
        />
      </SettingsGroup>

      <AudioSettingsGroup />

      <SettingsGroup title="Flashcards">
        <SwitchRow
          label="Vibrate on swipe"
          description="A light tap when a swipe is far enough to grade the card."
          value={haptics}
          onChange={setHaptics}
        />
      </SettingsGroup>

      <SettingsGroup title="Scan">
        <SwitchRow
          label="Improve photos with AI"
          description="Sends the photo to AI. Uses 1 of your daily photos."
          value={autoAi}
          onChange={setAutoAi}
        />
      </SettingsGroup>
      {cameraSearchSupported() && (
        <SettingsGroup title="Camera search">
          <SwitchRow
            label="Full-quality pictures"
            description="Reads small or distant text better. Pictures take longer to take and to read."
            value={fullQuality}
            onChange={setFullQuality}
          />
        </SettingsGroup>
      )}
    </ScrollPage>
  )
}

const useStyles = makeStyles((palette) => ({
  sample: { lineHeight: 24 },
  preview: {
    alignItems: 'center',
    gap: 2,
    marginTop: 12,
    paddingTop: 14,
    borderTopWidth: 1,
    borderTopColor: palette.divider,
  },
  word: { fontSize: 32, fontWeight: '700', color: palette.text },
  pinyin: { fontSize: 18, color: palette.accentText },
  meaning: { fontSize: 16, lineHeight: 23, color: palette.textSecondary },
}))
