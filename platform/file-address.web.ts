import { useEffect, useEffectEvent, useState } from 'react'
import { blobAt, isStored, objectUrls } from './web/stored-files'

/** A file keeps its address: whoever compares pictures by it knows them again. */
async function addressOf(uri: string): Promise<string> {
  const blob = await blobAt(uri)
  const address = objectUrls.get(uri) ?? URL.createObjectURL(blob)
  objectUrls.set(uri, address)
  return address
}

export function useFileAddress(uri: string, onGone?: () => void): string | undefined {
  const [, setReady] = useState('')
  const tellGone = useEffectEvent(() => onGone?.())
  const known = isStored(uri) ? objectUrls.get(uri) : uri
  useEffect(() => {
    if (known) return
    addressOf(uri).then(setReady, () => tellGone())
  }, [uri, known])
  return known
}
