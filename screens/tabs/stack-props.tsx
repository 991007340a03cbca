import type { ReactNode } from 'react'
import { useTheme } from '@/lib/theme/theme'
import { ErrorBoundary } from '@/ui/ErrorBoundary'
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
  screenLayout: ({ children, route }: { children: ReactNode; route: { params?: object } }) => (
    <StackScreen>
      <ErrorBoundary what={JSON.stringify(route.params) ?? ''}>{children}</ErrorBoundary>
    </StackScreen>
  ),
})
