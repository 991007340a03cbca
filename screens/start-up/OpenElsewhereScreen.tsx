import { Image, Text, View } from 'react-native'
import { makeStyles } from '@/ui/make-styles'

/** Two tabs would overwrite each other's data, so the second one waits. */
export function OpenElsewhereScreen() {
  const styles = useStyles()
  return (
    <View style={styles.screen}>
      <Image source={require('@/assets/splash-logo.png')} style={styles.logo} />
      <Text accessibilityRole="header" style={styles.title}>
        kavlo is already open
      </Text>
      <Text style={styles.text}>Go on in the other tab, or close it: this one then opens by itself.</Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 32,
    backgroundColor: palette.bg,
  },
  logo: { width: 84, height: 84 },
  title: { marginTop: 24, fontSize: 22, fontWeight: '700', color: palette.text },
  text: {
    marginTop: 10,
    maxWidth: 320,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    color: palette.textSecondary,
  },
}))
