import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable, TextInput } from 'react-native'
import Animated from 'react-native-reanimated'
import { useTheme } from '@/lib/theme/theme'
import { useKeyboardHeight } from '@/platform/on-screen-keyboard'
import { Icon } from './Icon'
import { makeStyles } from './make-styles'
import { useBackButton } from './use-back-button'

type Props = {
  placeholder: string
  query: string
  onChange: (query: string) => void
  /** The user has gone back, or has put the keyboard away without looking for anything. */
  onLeave: () => void
}

const FADE_MS = 200
/** An entering animation would hide the field at first, and what is hidden can't take the focus. */
const FADING_IN = { animationName: { from: { opacity: 0 } }, animationDuration: FADE_MS } as const

/** Searches a page from its header. */
export function HeaderSearchField({ placeholder, query, onChange, onLeave }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const input = useRef<TextInput>(null)
  useBackButton(onLeave)

  // one that stays would fade in again whenever its page comes back into view
  const [isNew, setNew] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setNew(false), FADE_MS)
    return () => clearTimeout(timer)
  }, [])

  const hasKeyboard = useKeyboardHeight(0) > 0
  const hadKeyboard = useRef(false)

  const keyboardGone = useEffectEvent(() => {
    if (hadKeyboard.current && query.trim() === '') onLeave()
  })
  useEffect(() => {
    if (!hasKeyboard) keyboardGone()
    hadKeyboard.current = hasKeyboard
  }, [hasKeyboard])

  return (
    <Animated.View style={[styles.box, isNew && FADING_IN]}>
      <TextInput
        ref={input}
        role="searchbox"
        aria-label={placeholder}
        autoFocus
        value={query}
        onChangeText={onChange}
        placeholder={placeholder}
        placeholderTextColor={palette.textMuted}
        selectionColor={palette.accent}
        keyboardAppearance={palette.scheme}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        enterKeyHint="search"
        style={styles.field}
      />
      {query !== '' && (
        <Pressable
          role="button"
          aria-label="Clear search"
          hitSlop={6}
          onPress={() => {
            onChange('')
            input.current?.focus()
          }}
          style={({ pressed }) => [styles.clear, pressed && styles.pressed]}
        >
          <Icon name="close-circle" size={20} color={palette.textFaint} />
        </Pressable>
      )}
    </Animated.View>
  )
}

const useStyles = makeStyles((palette) => ({
  box: { flex: 1, justifyContent: 'center' },
  field: {
    height: 44,
    paddingVertical: 0,
    paddingLeft: 4,
    paddingRight: 40,
    fontSize: 16,
    color: palette.text,
  },
  clear: { position: 'absolute', right: 4, padding: 6 },
  pressed: { opacity: 0.5 },
}))
