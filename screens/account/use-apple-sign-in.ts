import { useEffect, useState } from 'react'
import { hasAppleSignIn } from '@/lib/server/providers'

/** Whether this device can sign in with Apple. False until that is known. */
export function useHasAppleSignIn(): boolean {
  const [has, setHas] = useState(false)
  useEffect(() => void hasAppleSignIn().then(setHas), [])
  return has
}
