import { useEffect, useState } from 'react'
import { blobAt, isStored } from './web/stored-files'

/** A file keeps its address as long as the page: whoever compares pictures by it knows them again. */
const addresses = new Map<string, string>()

async function addressOf(uri: string): Promise<string> {
  const blob = await blobAt(uri)
  const address = addresses.get(uri) ?? URL.createObjectURL(blob)
  addresses.set(uri, address)
  return address
}

export function useFileAddress(uri: string): string | undefined {
  const [, setReady] = useState('')
  const known = isStored(uri) ? addresses.get(uri) : uri
  useEffect(() => {
    if (known) return
    // A file that is gone has no address
    addressOf(uri).then(setReady, () => {})
  }, [uri, known])
  return known
}
