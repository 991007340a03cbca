import { router, useFocusEffect } from 'expo-router'
import { useCallback } from 'react'
import { useAuth } from '@/lib/server/auth'

/** For pages about the account: whoever is signed in. Without anybody, the page goes back as soon as it is seen. */
export function useSignedIn({ staysOpen = false } = {}) {
  const { user } = useAuth()
  const leaves = !user && !staysOpen
  useFocusEffect(
    useCallback(() => {
      if (leaves && router.canGoBack()) router.back()
    }, [leaves]),
  )
  return user
}
