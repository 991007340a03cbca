import { useEffect } from 'react'
import { Dimensions } from 'react-native'
import { devWarn } from '@/lib/dev-log'
import type { Palette } from '@/lib/theme/palettes'
import { lockPortrait, unlockOrientation } from '@/platform/orientation'
import { setNavigationBarButtons, setWindowBackground } from '@/platform/system-chrome'

const TABLET_SIDE = 600

export function paintWindow({ bg }: Palette): void {
  setWindowBackground(bg).catch((error) => devWarn('window background set failed', error))
}

/** The system's own surfaces around the app follow the palette. */
export function useSystemChrome(palette: Palette): void {
  useEffect(() => {
    paintWindow(palette)
    try {
      setNavigationBarButtons(palette.barStyle)
    } catch (error) {
      devWarn('navigation bar style failed', error)
    }
  }, [palette])
}

/** Phones stay upright; what is big enough to be a tablet turns with its user. */
export function useOrientationPolicy(): void {
  useEffect(() => {
    applyOrientationPolicy()
    const subscription = Dimensions.addEventListener('change', applyOrientationPolicy)
    return () => subscription.remove()
  }, [])
}

function applyOrientationPolicy(): void {
  const { width, height } = Dimensions.get('screen')
  const isPhone = Math.min(width, height) < TABLET_SIDE
  const apply = isPhone ? lockPortrait : unlockOrientation
  apply().catch((error) => devWarn(`orientation ${isPhone ? 'lock' : 'unlock'} failed`, error))
}
