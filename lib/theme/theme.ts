import { useSyncExternalStore } from 'react'
import { readSetting, writeSetting } from '@/lib/database/settings'
import { devWarn } from '@/lib/dev-log'
import { onSystemSchemeChange, overrideScheme, systemScheme } from '@/platform/appearance'
import { keyValue } from '@/platform/key-value'
import { palettes, type Palette } from './palettes'

export type ThemeMode = 'light' | 'dark' | 'system'

const STORED_MODE = 'theme_mode'
const subscribers = new Set<() => void>()

let mode = modeFrom(attempt('reading the theme setting', () => keyValue.get(STORED_MODE)))
if (mode !== 'system') overrideAppearance(mode)
let palette = paletteOf(mode)
attempt('listening for appearance changes', () =>
  onSystemSchemeChange(() => {
    if (mode === 'system') publish(paletteOf(mode))
  }),
)

export const currentPalette = (): Palette => palette
export const useTheme = (): Palette => useSyncExternalStore(subscribe, currentPalette, currentPalette)

const currentMode = () => mode
export const useThemeMode = (): ThemeMode => useSyncExternalStore(subscribe, currentMode, currentMode)

export function setThemeMode(next: ThemeMode): void {
  if (next === mode) return
  mode = next
  attempt('saving the theme setting', () => keyValue.set(STORED_MODE, next))
  if (keyValue.isLate) writeSetting(STORED_MODE, next)
  overrideAppearance(next)
  const chosen = paletteOf(next)
  if (chosen === palette) notify()
  else publish(chosen)
}

/** For the start, once the database is open: it still knows the choice that a browser has lost in a crash. */
export function recallThemeMode(): void {
  const saved = keyValue.isLate && readSetting(STORED_MODE)
  if (saved) setThemeMode(modeFrom(saved))
}

function subscribe(subscriber: () => void): () => void {
  subscribers.add(subscriber)
  return () => subscribers.delete(subscriber)
}

function notify(): void {
  for (const subscriber of subscribers) subscriber()
}

function publish(next: Palette): void {
  if (next === palette) return
  palette = next
  notify()
}

function modeFrom(stored: string | null | undefined): ThemeMode {
  return stored === 'light' || stored === 'dark' ? stored : 'system'
}

function paletteOf(wanted: ThemeMode): Palette {
  const scheme = wanted === 'system' ? attempt("reading the phone's appearance", systemScheme) : wanted
  return scheme === 'light' ? palettes.light : palettes.dark
}

function overrideAppearance(wanted: ThemeMode): void {
  attempt('setting the native appearance', () => overrideScheme(wanted === 'system' ? undefined : wanted))
}

function attempt<T>(what: string, action: () => T): T | undefined {
  try {
    return action()
  } catch (error) {
    devWarn(`theme: ${what} failed`, error)
    return undefined
  }
}
