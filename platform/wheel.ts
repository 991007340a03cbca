import type { RefObject } from 'react'
import type { View } from 'react-native'

/** How far a mouse's wheel was turned, and where in the view. Fingers have no wheel. */
export type OnWheel = (turn: number, x: number, y: number) => void

export function useWheel(_view: RefObject<View | null>, _onWheel: OnWheel): void {}
