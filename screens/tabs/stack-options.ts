import type { Palette } from '@/lib/theme/palettes'
import { SCREEN_ANIMATION } from '@/ui/layout'

/** What all stacks of screens share: no header, no transition, and covered screens rest. */
export const stackOptions = ({ bg }: Palette) => ({
  headerShown: false,
  animation: SCREEN_ANIMATION,
  freezeOnBlur: true,
  contentStyle: { backgroundColor: bg },
})
