import { useState } from 'react'
import { Pressable, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { useCopy } from '@/ui/use-copy'

export interface RowButton {
  icon: IconName
  title: string
  /** For screen readers, where the title alone doesn't tell. */
  label?: string
  tone?: 'plain' | 'done' | 'accent' | 'danger'
  onPress: () => void
}

/** A button that puts a text on the clipboard. */
export function useCopyButton(text: string, title: string, label: string): RowButton {
  const { copied, copy } = useCopy(text)
  const onPress = () => void copy()
  return copied
    ? { icon: 'checkmark', title: 'Copied', tone: 'done', onPress }
    : { icon: 'copy-outline', title, label, onPress }
}

const GAP = 10
const ICON = 16
const AROUND = 22

/** Buttons of one width. All have their icons, or none where one lacks the room. */
export function ButtonRow({ buttons }: { buttons: RowButton[] }) {
  const palette = useTheme()
  const styles = useStyles()
  const [width, setWidth] = useState(0)
  const [titles, setTitles] = useState<Record<string, number>>({})
  const room = (width - GAP * (buttons.length - 1)) / buttons.length
  const widest = Math.max(...buttons.map(({ title }) => titles[title] ?? 0))
  const hasIcons = !width || !widest || AROUND + widest + ICON <= room
  const colours = {
    plain: palette.textSecondary,
    done: palette.accentText,
    accent: palette.accentText,
    danger: palette.danger,
  }
  return (
    <View style={styles.row} onLayout={(event) => setWidth(event.nativeEvent.layout.width)}>
      {buttons.map(({ icon, title, label = title, tone = 'plain', onPress }, i) => (
        <Pressable
          key={i}
          role="button"
          aria-label={label}
          onPress={onPress}
          style={({ pressed }) => [styles.button, styles[tone], pressed && styles.pressed]}
        >
          {hasIcons && <Icon name={icon} size={ICON} color={colours[tone]} />}
          <ScaledText
            numberOfLines={1}
            adjustsFontSizeToFit
            onLayout={(event) => {
              const measured = Math.ceil(event.nativeEvent.layout.width)
              setTitles((known) => (known[title] === measured ? known : { ...known, [title]: measured }))
            }}
            style={[styles.title, { color: colours[tone] }]}
          >
            {title}
          </ScaledText>
        </Pressable>
      ))}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', gap: GAP, marginTop: 16 },
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: 10,
  },
  plain: { borderColor: palette.inputBorder },
  done: { borderColor: palette.inputBorder },
  accent: { borderColor: palette.tint('accent', 0.4), backgroundColor: palette.tint('accent', 0.2) },
  danger: { borderColor: palette.tint('danger', 0.2), backgroundColor: palette.tint('danger', 0.1) },
  pressed: { opacity: 0.7 },
  title: { flexShrink: 1, fontSize: 14, fontWeight: '600' },
}))
