import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'

const FADE_MS = 220

type Props = { animate: boolean; style?: StyleProp<ViewStyle>; children: ReactNode }

/** A piece of an answer: it fades in if it comes while the answer is being read. */
export const Arriving = ({ animate, ...view }: Props) => (
  <Animated.View entering={animate ? FadeIn.duration(FADE_MS) : undefined} {...view} />
)
