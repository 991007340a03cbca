import {
  withTiming,
  type EntryExitAnimationFunction,
  type ExitAnimationsValues,
} from 'react-native-reanimated'
import { SLIDE_EASING, SLIDE_OUT_MS } from './slide'

/** For `exiting`: the sheet leaves by its own height. */
export const slideOutOwnHeight: EntryExitAnimationFunction = (sheet: ExitAnimationsValues) => {
  'worklet'
  const { currentOriginY: top, currentHeight: height } = sheet
  return {
    initialValues: { originY: top },
    animations: {
      originY: withTiming(top + height, { duration: SLIDE_OUT_MS, easing: SLIDE_EASING }),
    },
  }
}
