import { View, type Insets } from 'react-native'

/** How high a control is to the finger. */
const FINGER = 44
const BESIDE = 4

/** The `hitSlop` of a button that is lower than a finger needs. `below` is what it may take of the text under it. */
export const fingerSlop = (height: number, below: number): Insets => ({
  top: FINGER - height - below,
  bottom: below,
  left: BESIDE,
  right: BESIDE,
})

/** Stands in such a button and takes the presses around it in browsers, which know no `hitSlop`. */
export const FingerRoom = ({ slop: { top = 0, bottom = 0, left = 0, right = 0 } }: { slop: Insets }) => (
  <View style={{ position: 'absolute', top: -top, bottom: -bottom, left: -left, right: -right }} />
)
