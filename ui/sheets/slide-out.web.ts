import { Keyframe } from 'react-native-reanimated'
import { SLIDE_EASING, SLIDE_OUT_MS } from './slide'

/** A browser is told where to go; it can't be asked where the sheet is. */
export const slideOutOwnHeight = new Keyframe({
  from: { transform: [{ translateY: '0%' }] },
  to: { transform: [{ translateY: '100%' }], easing: SLIDE_EASING },
}).duration(SLIDE_OUT_MS)
