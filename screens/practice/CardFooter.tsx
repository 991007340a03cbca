import { useEffect, useRef } from 'react'
import { Pressable, Text, View } from 'react-native'
import { moveFocus } from '@/platform/focus'
import { useTheme } from '@/lib/theme/theme'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  /** The answer can be given. */
  ready: boolean
  /** Shown until then. */
  hint: string
  onAnswer: (correct: boolean) => void
}

/** The foot of a card: what to do first, then the two answers. It keeps its height. */
export function CardFooter({ ready, hint, onAnswer }: Props) {
  const styles = useStyles()
  return (
    <View style={[styles.footer, ready && styles.divided]}>
      {ready ? <Answers onAnswer={onAnswer} /> : <Text style={styles.hint}>{hint}</Text>}
    </View>
  )
}

function Answers({ onAnswer }: Pick<Props, 'onAnswer'>) {
  const palette = useTheme()
  const known = useRef<View>(null)
  // by keyboard, a card is one key to see it and the same key to have known it
  useEffect(() => moveFocus(known.current), [])
  return (
    <>
      <AnswerButton label="Again" icon="close" color={palette.danger} onPress={() => onAnswer(false)} />
      <AnswerButton
        ref={known}
        label="Got it"
        icon="checkmark"
        color={palette.success}
        onPress={() => onAnswer(true)}
      />
    </>
  )
}

type ButtonProps = {
  label: string
  icon: IconName
  color: string
  onPress: () => void
  ref?: React.Ref<View>
}

function AnswerButton({ label, icon, color, onPress, ref }: ButtonProps) {
  const styles = useStyles()
  return (
    <Pressable
      ref={ref}
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { borderColor: `${color}55`, backgroundColor: `${color}1a` },
        pressed && styles.pressed,
      ]}
    >
      <Icon name={icon} size={20} color={color} />
      <Text style={[styles.label, { color }]}>{label}</Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    height: 72,
    paddingHorizontal: 12,
    borderTopWidth: 1,
    borderTopColor: 'transparent',
  },
  divided: { borderTopColor: palette.divider },
  hint: { fontSize: 13, color: palette.textFaint },
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    height: 48,
    borderWidth: 1,
    borderRadius: 12,
  },
  pressed: { opacity: 0.6 },
  label: { fontSize: 16, fontWeight: '600' },
}))
