import { Appearance } from 'react-native'

export type Scheme = 'light' | 'dark'

/** What the phone is set to; nothing when it has no preference. */
export function systemScheme(): Scheme | undefined {
  const scheme = Appearance.getColorScheme()
  return scheme === 'light' || scheme === 'dark' ? scheme : undefined
}

export function onSystemSchemeChange(listener: () => void): void {
  Appearance.addChangeListener(listener)
}

/** Keyboards, menus and pickers of the system follow the app's scheme; without one, the phone's. */
export function overrideScheme(scheme: Scheme | undefined): void {
  Appearance.setColorScheme(scheme ?? 'unspecified')
}
