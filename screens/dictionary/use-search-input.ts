import { useFocusEffect } from 'expo-router'
import { useCallback, useEffect, useRef, useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useSearchInputMode, type SearchInputMode } from '@/lib/search/input-mode'
import { setSearchPadOpen } from '@/lib/search/pads'
import type { SearchSession, SearchState } from '@/lib/search/session'
import { dismissKeyboard, useKeyboardHeight } from '@/platform/on-screen-keyboard'
import { useHandwritingSearch } from '@/screens/handwriting/use-handwriting-search'

export type SearchInput = ReturnType<typeof useSearchInput>

/** How the search box is filled: with the keyboard, by drawing or by the camera. Who has a pad can type in between. */
export function useSearchInput(session: SearchSession, search: SearchState) {
  const { mode, modes, next } = useSearchInputMode()
  const handwriting = useHandwritingSearch(session, search, mode === 'draw')
  const { openPad, closePad } = handwriting
  const [cameraOpen, setCameraOpen] = useState(false)
  const [editing, setEditing] = useState(false)
  /** The text field is to have the keyboard as soon as it is there. */
  const [wantsFocus, setWantsFocus] = useState(false)

  const closeCamera = () => setCameraOpen(false)
  const closePads = () => {
    closePad()
    closeCamera()
  }
  const startEditing = () => {
    closePads()
    setEditing(true)
  }
  const stopEditing = useCallback(() => setEditing(false), [])
  useWhenKeyboardHides(editing, stopEditing)
  useFocusEffect(useCallback(() => stopEditing, [stopEditing]))

  useFocusEffect(
    useCallback(() => {
      setSearchPadOpen('camera', cameraOpen)
      return () => setSearchPadOpen('camera', false)
    }, [cameraOpen]),
  )

  const open = (pad: SearchInputMode) => {
    dismissKeyboard()
    if (pad === 'camera') setCameraOpen(true)
    else openPad()
  }
  const isPadOpen = mode === 'camera' ? cameraOpen : handwriting.open
  return {
    mode,
    modes,
    handwriting,
    cameraOpen,
    closeCamera,
    isPadOpen,
    /** Whether text comes from the keyboard, for now or always. */
    typing: mode === 'keyboard' || editing,
    takesFocus: editing || wantsFocus,
    onFocus: () => setWantsFocus(false),
    startEditing,
    stopEditing,
    pressPadField: () => (isPadOpen ? startEditing() : open(mode)),
    switchMode() {
      closePads()
      setEditing(false)
      const following = next()
      setWantsFocus(following === 'keyboard')
      if (following !== 'keyboard') open(following)
    },
    /** Leaves what is open; false when nothing is. */
    close(): boolean {
      const wasOpen = editing || handwriting.open || cameraOpen
      if (editing) dismissKeyboard()
      setEditing(false)
      closePads()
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
