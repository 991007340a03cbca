import { attempt } from '@/lib/attempt'
import { readSetting, writeSetting } from '@/lib/database/settings'
import { createSignal, useStore } from '@/lib/store'
import { onSystemSchemeChange, overrideScheme, systemScheme } from '@/platform/appearance'
import { keyValue } from '@/platform/key-value'
import { palettes, type Palette } from './palettes'

export type ThemeMode = 'light' | 'dark' | 'system'

const STORED_MODE = 'theme_mode'
const changed = createSignal()

let mode = modeFrom(attempt('theme: reading the theme setting failed', () => keyValue.get(STORED_MODE)))
if (mode !== 'system') overrideAppearance(mode)
let palette = paletteOf(mode)
attempt('theme: listening for appearance changes failed', () =>
  onSystemSchemeChange(() => {
    if (mode === 'system') publish(paletteOf(mode))
  }),
)

export const currentPalette = (): Palette => palette
export const useTheme = (): Palette => useStore({ get: currentPalette, subscribe: changed.subscribe })

const currentMode = () => mode
export const useThemeMode = (): ThemeMode => useStore({ get: currentMode, subscribe: changed.subscribe })

export function setThemeMode(next: ThemeMode): void {
  if (next === mode) return
  mode = next
  attempt('theme: saving the theme setting failed', () => keyValue.set(STORED_MODE, next))
  if (keyValue.isLate) writeSetting(STORED_MODE, next)
  overrideAppearance(next)
  const chosen = paletteOf(next)
  if (chosen === palette) changed.send()
  else publish(chosen)
}

/** For the start, once the database is open: it still knows the choice that a browser has lost in a crash. */
export function recallThemeMode(): void {
  const saved = keyValue.isLate && readSetting(STORED_MODE)
  if (saved) setThemeMode(modeFrom(saved))
}

function publish(next: Palette): void {
  if (next === palette) return
  palette = next
  changed.send()
}

function modeFrom(stored: string | null | undefined): ThemeMode {
  return stored === 'light' || stored === 'dark' ? stored : 'system'
}

function paletteOf(wanted: ThemeMode): Palette {
  const scheme =
    wanted === 'system' ? attempt("theme: reading the phone's appearance failed", systemScheme) : wanted
  return scheme === 'light' ? palettes.light : palettes.dark
}

function overrideAppearance(wanted: ThemeMode): void {
  attempt('theme: setting the native appearance failed', () =>
    overrideScheme(wanted === 'system' ? undefined : wanted),
  )
}
