import { Skia, type SkImage } from '@shopify/react-native-skia'
import { useEffect, useState } from 'react'
import { devWarn, errorMessage } from '@/lib/dev-log'
import { useFileAddress } from '@/platform/file-address'
import { keepPhoto, keptPhoto } from './photo-cache'

/** The decoded photo; null until it is ready, and for good when it can't be read. */
export function usePhoto(uri: string): SkImage | null {
  const [first] = useState(() => keptPhoto(uri))
  const atOnce = first?.uri === uri ? first.photo : null
  const address = useFileAddress(uri)
  const [loaded, setLoaded] = useState<{ address: string; photo: SkImage }>()

  useEffect(() => {
    if (atOnce || !address) return
    let isWanted = true
    decode(address).then(
      (photo) => isWanted && setLoaded({ address, photo }),
      (error) => devWarn(`scan photo failed to load: ${errorMessage(error)}`),
    )
    return () => {
      isWanted = false
    }
  }, [atOnce, address])

  const photo = atOnce ?? (loaded?.address === address ? loaded!.photo : null)
  useEffect(() => (photo ? keepPhoto(uri, photo) : undefined), [uri, photo])
  return photo
}

async function decode(address: string): Promise<SkImage> {
  const photo = Skia.Image.MakeImageFromEncoded(await Skia.Data.fromURI(address))
  if (!photo) throw new Error('not a picture')
  return photo
}
