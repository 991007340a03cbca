import { useRoute } from 'expo-router'
import { useEffect } from 'react'
import { markBlank } from '@/lib/navigation/saved-state'

/** The page of an address that leads to nothing. It has no way back either, so it doesn't open again at the next start. */
export function BlankPage() {
  const { key } = useRoute()
  useEffect(() => markBlank(key), [key])
  return null
}
