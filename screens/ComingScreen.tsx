import { Ionicons } from '@expo/vector-icons'
import { router } from 'expo-router'
import { Pressable, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'

/** Stands where a part of the app will be, and says so. */
export function ComingScreen({ title }: { title: string }) {
  const palette = useTheme()
  const styles = useStyles()
  const insets = useSafeAreaInsets()
  return (
    <View style={[styles.screen, { paddingTop: insets.top }]}>
      {router.canGoBack() && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Back"
          onPress={() => router.back()}
          style={styles.back}
        >
          <Ionicons name="chevron-back" size={24} color={palette.text} />
        </Pressable>
      )}
      <View style={styles.middle}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.text}>This part of kavlo isn’t here yet.</Text>
      </View>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  screen: { flex: 1 },
  back: { alignSelf: 'flex-start', padding: 12 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 32 },
  title: { fontSize: 20, fontWeight: '600', color: palette.text },
  text: { fontSize: 14, color: palette.textMuted },
}))
