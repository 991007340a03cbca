import { Easing } from 'react-native-reanimated'

const easing = Easing.bezier(0.3, 0.7, 0.2, 1)

export const PANEL_MOTION = { duration: 220, easing }
export const HEIGHT_MOTION = { duration: 200, easing }
