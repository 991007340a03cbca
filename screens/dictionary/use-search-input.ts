import { useFocusEffect } from 'expo-router'
import { useCallback, useEffect, useRef, useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useSearchInputMode } from '@/lib/search/input-mode'
import type { SearchSession, SearchState } from '@/lib/search/session'
import { dismissKeyboard, useKeyboardHeight } from '@/platform/on-screen-keyboard'
import { useHandwritingSearch } from '@/screens/handwriting/use-handwriting-search'

export type SearchInput = ReturnType<typeof useSearchInput>

/** How the search box is filled: with the keyboard or by drawing. Who draws can type in between. */
export function useSearchInput(session: SearchSession, search: SearchState) {
  const { mode, modes, next } = useSearchInputMode()
  const handwriting = useHandwritingSearch(session, search, mode === 'draw')
  const { openPad, closePad } = handwriting
  const [editing, setEditing] = useState(false)
  /** The text field is to have the keyboard as soon as it is there. */
  const [wantsFocus, setWantsFocus] = useState(false)

  const startEditing = () => {
    closePad()
    setEditing(true)
  }
  const stopEditing = useCallback(() => setEditing(false), [])
  useWhenKeyboardHides(editing, stopEditing)
  useFocusEffect(useCallback(() => stopEditing, [stopEditing]))

  const open = () => {
    dismissKeyboard()
    openPad()
  }
  return {
    mode,
    modes,
    handwriting,
    /** Whether text comes from the keyboard, for now or always. */
    typing: mode === 'keyboard' || editing,
    takesFocus: editing || wantsFocus,
    onFocus: () => setWantsFocus(false),
    startEditing,
    stopEditing,
    pressPadField: () => (handwriting.open ? startEditing() : open()),
    switchMode() {
      closePad()
      setEditing(false)
      const following = next()
      setWantsFocus(following === 'keyboard')
      if (following === 'draw') open()
    },
    /** Leaves what is open; false when nothing is. */
    close(): boolean {
      const wasOpen = editing || handwriting.open
      if (editing) dismissKeyboard()
      setEditing(false)
      closePad()
      return wasOpen
    },
  }
}

/** Hiding a phone's keyboard leaves the focus where it was, so the text field doesn't tell. */
function useWhenKeyboardHides(active: boolean, hidden: () => void): void {
  const { bottom } = useSafeAreaInsets()
  const isShown = useKeyboardHeight(bottom) > 0
  const wasShown = useRef(false)
  useEffect(() => {
    if (active && wasShown.current && !isShown) hidden()
    wasShown.current = isShown
  }, [active, isShown, hidden])
}
