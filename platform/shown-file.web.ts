import { useEffect, useState } from 'react'
import { isStored, readBlob } from './web-files'

/** A browser shows the app's own files under addresses that it makes for them. */
export function useShownFile(uri: string | null): string | null {
  const [shown, setShown] = useState<{ uri: string; address: string }>()
  useEffect(() => {
    if (!uri || !isStored(uri)) return
    let address: string | undefined
    let isCurrent = true
    readBlob(uri)
      .then((blob) => {
        if (isCurrent) setShown({ uri, address: (address = URL.createObjectURL(blob)) })
      })
      // deleted meanwhile: there is nothing to show
      .catch(() => {})
    return () => {
      isCurrent = false
      if (address) URL.revokeObjectURL(address)
    }
  }, [uri])
  if (!uri || !isStored(uri)) return uri
  return shown?.uri === uri ? shown.address : null
}
