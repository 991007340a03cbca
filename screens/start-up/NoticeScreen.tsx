import { StatusBar } from 'expo-status-bar'
import type { ReactNode } from 'react'
import { Image, Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { makeStyles } from '@/ui/make-styles'

/** Why the app isn't open yet. */
export interface Notice {
  title: string
  text: string
}

/** What stands in place of the app while it can't be used, with what belongs below the text. */
export function NoticeScreen({ title, text, children }: Notice & { children?: ReactNode }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.screen}>
      <StatusBar style={palette.barStyle} />
      <Image source={require('@/assets/splash-logo.png')} style={styles.logo} />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{text}</Text>
      {children}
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
    maxWidth: 360,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    color: palette.textSecondary,
  },
}))
