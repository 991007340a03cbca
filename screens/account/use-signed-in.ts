import { router, useFocusEffect } from 'expo-router'
import { useCallback } from 'react'
import { useAuth } from '@/lib/server/auth'
import { getCachedUser } from '@/lib/server/user'

/**
 * For pages about the account: whoever is signed in. Without anybody, the page goes back as soon as it is seen, unless
 * it has something to finish.
 */
export function useSignedIn(isBusy?: () => boolean) {
  const { user } = useAuth()
  const isSignedOut = !user
  useFocusEffect(
    useCallback(() => {
      if (isSignedOut && !isBusy?.() && router.canGoBack()) router.back()
    }, [isSignedOut, isBusy]),
  )
  return user
}

/** For the page that signs in: a start may bring it back to somebody who has just done so. */
export function useNobodySignedIn(): void {
  useFocusEffect(
    useCallback(() => {
      if (getCachedUser() && router.canGoBack()) router.back()
    }, []),
  )
}
