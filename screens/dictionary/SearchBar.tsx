import { useState } from 'react'
import {
  Image,
  Pressable,
  Text,
  TextInput,
  useWindowDimensions,
  View,
  type LayoutChangeEvent,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { SearchInputMode } from '@/lib/search/input-mode'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { focusedContent } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { HandwritingModeButton } from './HandwritingModeButton'
import { PadField } from './PadField'
import { SearchModeSwitch } from './SearchModeSwitch'
import type { SearchInput } from './use-search-input'

/** The long one where it fits. */
const HINTS: Record<SearchInputMode, [long: string, short: string]> = {
  keyboard: ['Chinese, pinyin or English', 'Search'],
  draw: ['Draw a character', 'Draw'],
  camera: ['Point at Chinese text', 'Point at text'],
}
/** What the field's width holds beside its text. */
const BESIDE_HINT = 30

type Props = {
  input: SearchInput
  query: string
  onChange: (text: string) => void
  onClear: () => void
  ref: React.Ref<TextInput>
}

export function SearchBar({ input, query, onChange, onClear, ref }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const { top } = useSafeAreaInsets()
  const { fontScale } = useWindowDimensions()
  const { mode, modes, typing, handwriting } = input
  const [fieldWidth, setFieldWidth] = useState(0)
  const [hintWidth, setHintWidth] = useState(0)

  const height = Math.max(44, Math.round(22.4 * fontScale + 12))
  const hintFits = !fieldWidth || !hintWidth || hintWidth <= fieldWidth - BESIDE_HINT
  const [longHint, shortHint] = HINTS[typing ? 'keyboard' : mode]
  const placeholder = hintFits ? longHint : shortHint
  const padHint = input.isPadOpen
    ? 'Edits the text with the keyboard'
    : `Opens the ${mode === 'camera' ? 'camera' : 'drawing pad'}`
  const measureField = (event: LayoutChangeEvent) => setFieldWidth(event.nativeEvent.layout.width)
  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <View style={[styles.row, { height: height + 8 }]}>
        <Image
          source={require('@/assets/splash-logo.png')}
          accessible
          accessibilityLabel="kavlo"
          style={styles.logo}
        />
        <View style={styles.box}>
          {typing ? (
            <TextInput
              ref={ref}
              role="searchbox"
              aria-label="Search box"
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
              // The return key hides a phone's keyboard; a real one stays in the box
              submitBehavior="blurAndSubmit"
              blurOnSubmit={false}
              onLayout={measureField}
              autoFocus={input.takesFocus}
              onFocus={input.onFocus}
              onBlur={input.stopEditing}
              onSubmitEditing={input.stopEditing}
              style={[styles.field, { height }]}
            />
          ) : (
            <PadField
              committed={handwriting.committed}
              pending={handwriting.pending}
              placeholder={placeholder}
              hint={padHint}
              height={height}
              onPress={input.pressPadField}
              onLayout={measureField}
            />
          )}
          <Text
            aria-hidden
            numberOfLines={1}
            onLayout={(event) => setHintWidth(event.nativeEvent.layout.width)}
            style={styles.measuredHint}
          >
            {longHint}
          </Text>
          {query !== '' && (
            <Pressable
              role="button"
              aria-label="Clear search"
              hitSlop={6}
              onPress={typing ? onClear : handwriting.clearQuery}
              style={({ pressed }) => [styles.clear, pressed && styles.pressed]}
            >
              <Icon name="close-circle" size={20} color={palette.textFaint} />
            </Pressable>
          )}
        </View>
        {modes.length === 3 ? (
          <SearchModeSwitch mode={mode} onPress={input.switchMode} />
        ) : (
          <HandwritingModeButton drawMode={mode === 'draw'} onPress={input.switchMode} />
        )}
      </View>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  bar: { borderBottomWidth: 1, borderBottomColor: palette.divider },
  row: { ...focusedContent, flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 16 },
  logo: { width: 30, height: 30 },
  box: { flex: 1, justifyContent: 'center' },
  field: { paddingVertical: 0, paddingLeft: 4, paddingRight: 36, fontSize: 16, color: palette.text },
  measuredHint: { position: 'absolute', opacity: 0, fontSize: 16, pointerEvents: 'none' },
  clear: {
    position: 'absolute',
    right: -6,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.5 },
}))
