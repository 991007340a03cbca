import type { SpokenState } from './spoken-state'

// To a browser a button is neither selected nor has it a value

export const pressedState = (on: boolean): SpokenState => ({ 'aria-pressed': on })

export const currentState = (on = false): SpokenState => ({ 'aria-current': on ? 'page' : undefined })

export const labelWithValue = (label: string, value?: string): SpokenState => ({
  'aria-label': value ? `${label}, ${value}` : label,
})
