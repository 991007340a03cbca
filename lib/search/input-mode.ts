import { useEffect, useState } from 'react'
import { cameraSearchSupported } from '@/lib/camera/support'
import { getSetting, setSetting } from '@/lib/database/connection'
import { on } from '@/lib/events'

/** The ways to fill the search box, in the order in which the switch turns through them. */
export const INPUT_MODES = ['keyboard', 'draw', 'camera'] as const
export type SearchInputMode = (typeof INPUT_MODES)[number]

const SETTING = 'search_input'
/** From the time when there were two modes. */
const OLD_SETTING = 'search_draw'

const isOffered: Record<SearchInputMode, () => boolean> = {
  keyboard: () => true,
  draw: () => true,
  camera: cameraSearchSupported,
}

/** The modes that this device has. */
export const searchInputModes = (): SearchInputMode[] => INPUT_MODES.filter((mode) => isOffered[mode]())

export function storedInputMode(modes: SearchInputMode[]): SearchInputMode {
  const stored = getSetting(SETTING) || (getSetting(OLD_SETTING) === '1' ? 'draw' : 'keyboard')
  return modes.find((mode) => mode === stored) ?? 'keyboard'
}

export const modeAfter = (mode: SearchInputMode, modes: SearchInputMode[]): SearchInputMode =>
  modes[(modes.indexOf(mode) + 1) % modes.length]!

export function useSearchInputMode() {
  const [modes] = useState(searchInputModes)
  const [mode, setMode] = useState(() => storedInputMode(modes))
  useEffect(() => on('data-cleared', () => setMode(storedInputMode(modes))), [modes])

  /** Turns to the following mode, which is also the one that the next start begins with. */
  function next(): SearchInputMode {
    const following = modeAfter(mode, modes)
    setSetting(SETTING, following)
    setMode(following)
    return following
  }
  return { mode, modes, next }
}
