import { router, useIsFocused, useNavigation, useRoute } from 'expo-router'
import { useRef, type ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useTheme } from '@/lib/theme/theme'
import { markChinese } from '@/platform/mark-chinese'
import { usePageTitle } from '@/platform/page-title'
import { Icon, type IconName } from './Icon'
import { focusedContent } from './layout'
import { makeStyles } from './make-styles'
import { spoken } from './spoken'

type Props = {
  title: ReactNode
  /** Follows the title, as far as there is room. */
  subtitle?: string
  /** A button about the title. */
  beside?: ReactNode
  /** Takes the title's place. */
  field?: ReactNode
  /** The way back of a page that is no screen of its own. */
  onBack?: () => void
  onBackLongPress?: () => void
  /** Stands in the place of the way back, where there is none to offer. */
  icon?: IconName
  children?: ReactNode
}

/** The bar at the top of a page: the way back where there is one, the title, and what belongs at its right. */
export function PageHeader({ title, subtitle, beside, field, onBack, onBackLongPress, ...props }: Props) {
  const { icon, children } = props
  const palette = useTheme()
  const styles = useStyles()
  const { top } = useSafeAreaInsets()
  const route = useRoute()
  const bar = useRef<View>(null)
  usePageTitle(bar, useIsFocused())
  const isFirst = useNavigation().getState()?.routes[0]?.key === route.key && !onBack && !icon

  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <View ref={bar} style={styles.row}>
        {icon && (
          <View style={styles.back}>
            <Icon name={icon} size={20} color={palette.textMuted} />
          </View>
        )}
        {!isFirst && !icon && (
          <Pressable
            onPress={onBack ?? (() => router.back())}
            onLongPress={onBackLongPress}
            accessibilityRole="button"
            accessibilityLabel="Back"
            hitSlop={8}
            style={({ pressed }) => [styles.back, pressed && styles.pressed]}
          >
            <Icon name="chevron-back" size={24} color={palette.accent} />
          </Pressable>
        )}
        {field ?? (
          <Text
            accessibilityRole="header"
            {...spoken(title)}
            numberOfLines={1}
            style={[styles.title, isFirst && styles.first, (subtitle ?? beside) != null && styles.short]}
          >
            {markChinese(title)}
          </Text>
        )}
        {subtitle != null && (
          <Text {...spoken(subtitle)} numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </Text>
        )}
        {beside != null && <View style={styles.beside}>{beside}</View>}
        {children}
      </View>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  header: { borderBottomWidth: 1, borderBottomColor: palette.divider },
  row: {
    ...focusedContent,
    flexDirection: 'row',
    alignItems: 'center',
    height: 52,
    paddingHorizontal: 8,
  },
  back: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  title: { flex: 1, fontSize: 18, fontWeight: '600', color: palette.text },
  first: { marginLeft: 8 },
  short: { flexGrow: 0, flexShrink: 1, flexBasis: 'auto' },
  beside: { flex: 1, flexDirection: 'row' },
  subtitle: { flex: 1, marginHorizontal: 8, fontSize: 16, color: palette.accentText },
}))
