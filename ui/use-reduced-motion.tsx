import { AccessibilityInfo } from 'react-native'
import {
  ReducedMotionConfig,
  ReduceMotion,
  // eslint-disable-next-line no-restricted-imports -- tells what held when the app started
  useReducedMotion as useReducedAtStart,
} from 'react-native-reanimated'
import { createStore, useStore } from '@/lib/store'

/** What the user has chosen since the app started. */
const chosen = createStore<boolean | undefined>(undefined)
AccessibilityInfo.addEventListener('reduceMotionChanged', chosen.set)

/** Whether the user wants less motion. */
export function useReducedMotion(): boolean {
  const atStart = useReducedAtStart()
  return useStore(chosen) ?? atStart
}

/** Tells all animations, which by themselves keep to the choice that held when the app started. */
export function MotionChoice() {
  const reduced = useStore(chosen)
  if (reduced === undefined) return null
  return <ReducedMotionConfig mode={reduced ? ReduceMotion.Always : ReduceMotion.Never} />
}
