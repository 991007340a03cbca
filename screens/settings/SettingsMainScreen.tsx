import Constants from 'expo-constants'
import { useState } from 'react'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { pushOnce } from '@/lib/navigation/push-once'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from '@/ui/Icon'
import { focusedContent } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { CreditsSheet } from './CreditsSheet'

export function SettingsMainScreen() {
  const styles = useStyles()
  const [creditsShown, showCredits] = useState(false)
  return (
    <View style={styles.screen}>
      <PageHeader title="Settings" />
      <ScrollView contentContainerStyle={styles.content}>
        <MenuRow label="Preferences" icon="options-outline" onPress={() => pushOnce('/preferences')} />
        <MenuRow label="Credits & Licenses" icon="document-text-outline" onPress={() => showCredits(true)} />
        <Text style={styles.version}>kavlo v{Constants.expoConfig?.version}</Text>
      </ScrollView>
      <CreditsSheet visible={creditsShown} onClose={() => showCredits(false)} />
    </View>
  )
}

function MenuRow({ label, icon, onPress }: { label: string; icon: IconName; onPress: () => void }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Icon name={icon} size={20} color={palette.accent} />
      <Text style={styles.label}>{label}</Text>
      <Icon name="chevron-forward" size={18} color={palette.textFaint} />
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  screen: { flex: 1 },
  content: { ...focusedContent, flexGrow: 1, gap: 10, padding: 16 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.7 },
  label: { flex: 1, fontSize: 15, fontWeight: '500', color: palette.text },
  version: { marginTop: 'auto', paddingTop: 24, fontSize: 12, color: palette.textMuted },
}))
