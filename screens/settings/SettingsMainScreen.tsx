import Constants from 'expo-constants'
import { router } from 'expo-router'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { focusedContent } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'

export function SettingsMainScreen() {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.screen}>
      <PageHeader title="Settings" />
      <ScrollView contentContainerStyle={styles.content}>
        <Pressable
          accessibilityRole="link"
          onPress={() => router.push('/preferences')}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <Icon name="options-outline" size={20} color={palette.accent} />
          <Text style={styles.label}>Preferences</Text>
          <Icon name="chevron-forward" size={18} color={palette.textFaint} />
        </Pressable>
        <Text style={styles.version}>kavlo v{Constants.expoConfig?.version}</Text>
      </ScrollView>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  screen: { flex: 1 },
  content: { ...focusedContent, flexGrow: 1, padding: 16 },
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
  version: { marginTop: 'auto', paddingTop: 24, fontSize: 12, color: palette.textFaint },
}))
