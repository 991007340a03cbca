import type { ReactNode } from 'react'
import { useTheme } from '@/lib/theme/theme'
import { SCREEN_ANIMATION } from '@/ui/layout'
import { StackScreen } from './StackScreen'

/** What all stacks of screens share: no header, no transition, and covered screens rest. Spread it on a `Stack`. */
export const useStackProps = () => ({
  screenOptions: {
    headerShown: false,
    animation: SCREEN_ANIMATION,
    freezeOnBlur: true,
    contentStyle: { backgroundColor: useTheme().bg },
  },
  screenLayout: ({ children }: { children: ReactNode }) => <StackScreen>{children}</StackScreen>,
})
