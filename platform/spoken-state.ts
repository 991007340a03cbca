import type { AccessibilityProps } from 'react-native'

export type SpokenState = AccessibilityProps & { 'aria-pressed'?: boolean; 'aria-current'?: 'page' }

/** What a screen reader says of a button that stays pressed. */
export const pressedState = (on: boolean): SpokenState => ({ 'aria-selected': on })

/** The same for the one of several that leads to what is shown. */
export const currentState = (on = false): SpokenState => ({ 'aria-selected': on })

/** A button's name, and what it stands at. */
export const labelWithValue = (label: string, value?: string): SpokenState => ({
  'aria-label': label,
  'aria-valuetext': value || undefined,
})
