import type { ReactNode } from 'react'
import { Pressable, Text, useWindowDimensions, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from './Icon'
import { makeStyles } from './make-styles'

/** Heads a section; what belongs to all of it stands at the right. */
export function SectionTitle({ title, right }: { title: string; right?: ReactNode }) {
  const styles = useStyles()
  return (
    <View style={styles.row}>
      <Text role="heading" aria-level={2} numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {right}
    </View>
  )
}

const AROUND_LINK = { top: 14, bottom: 14, left: 12, right: 8 }

/** `label` says what it is about. */
export function AboutLink({ onPress, label }: { onPress: () => void; label: string }) {
  const palette = useTheme()
  const styles = useStyles()
  const { fontScale } = useWindowDimensions()
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={AROUND_LINK}
      onPress={onPress}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
    >
      <Icon name="information-circle-outline" size={15 * fontScale} color={palette.textMuted} />
      <Text style={styles.linkText}>About</Text>
    </Pressable>
  )
}

type TextLinkProps = { text: string; label?: string; icon?: IconName; onPress: () => void }

export function TitleTextLink({ text, label, icon, onPress }: TextLinkProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={AROUND_LINK}
      onPress={onPress}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
    >
      {icon && <Icon name={icon} size={16} color={palette.textMuted} />}
      <Text style={styles.linkText}>{text}</Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 12 },
  title: {
    flex: 1,
    fontSize: 13,
    lineHeight: 17,
    fontWeight: '600',
    letterSpacing: 0.5,
    textTransform: 'uppercase',
    color: palette.textMuted,
  },
  link: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  linkText: { fontSize: 13, lineHeight: 17, color: palette.textMuted },
  pressed: { opacity: 0.5 },
}))
