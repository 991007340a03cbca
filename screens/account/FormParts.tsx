import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import { makeStyles } from '@/ui/make-styles'
import { useAnnounced } from '@/ui/use-announced'

/** What a step of a form is about: a picture, a title and a line. */
export function FormIntro({ emoji, title, children }: { emoji: string; title: string; children: ReactNode }) {
  const styles = useStyles()
  return (
    <View style={styles.intro}>
      <Text aria-hidden allowFontScaling={false} style={styles.emoji}>
        {emoji}
      </Text>
      <Text role="heading" aria-level={2} style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{children}</Text>
    </View>
  )
}

export function FormError({ message }: { message: string }) {
  const styles = useStyles()
  useAnnounced(message)
  return message ? <Text style={styles.error}>{message}</Text> : null
}

const useStyles = makeStyles((palette) => ({
  intro: { alignItems: 'center', gap: 8, paddingTop: 16, paddingBottom: 4 },
  emoji: { fontSize: 48, lineHeight: 60 },
  title: { fontSize: 20, fontWeight: '700', color: palette.text },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: palette.textSecondary },
  error: { fontSize: 13, lineHeight: 18, textAlign: 'center', color: palette.danger },
}))
