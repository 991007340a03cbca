import { useEffect, useState } from 'react'
import { hasAppleSignIn, hasGoogleSignIn } from '@/lib/server/providers'

const CHECKS = { google: hasGoogleSignIn, apple: hasAppleSignIn }

/** Whether this device can sign in with Google or Apple; undefined until that is known. */
export function useHasSignIn(provider: keyof typeof CHECKS): boolean | undefined {
  const [has, setHas] = useState<boolean>()
  useEffect(() => void CHECKS[provider]().then(setHas), [provider])
  return has
}
