import { Image, Text, View } from 'react-native'
import { makeStyles } from '@/ui/make-styles'

/** Why the app isn't opening. */
export interface Notice {
  title: string
  text: string
}

export function NoticeScreen({ title, text }: Notice) {
  const styles = useStyles()
  return (
    <View style={styles.screen}>
      <Image source={require('@/assets/splash-logo.png')} style={styles.logo} />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{text}</Text>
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
