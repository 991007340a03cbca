import { Easing } from 'react-native-reanimated'

/** How sheets come and go, and whatever else slides in from below. */
export const SLIDE_IN_MS = 150
export const SLIDE_OUT_MS = 150
export const SLIDE_EASING = Easing.bezier(0, 0, 0.58, 1)
