import { Image, type ImageProps } from 'react-native'
import { useFileAddress } from '@/platform/file-address'

type Props = Omit<ImageProps, 'source' | 'onLoad'> & {
  uri: string
  /** Told the size of the picture itself once it has loaded. */
  onSize?: (size: { width: number; height: number }) => void
}

/** Phones tell the size of a picture, browsers name the image that has it. */
interface Loaded {
  source?: { width: number; height: number }
  target?: { naturalWidth: number; naturalHeight: number }
}

/** A photo that the phone keeps. Phones would shrink it to its box while they decode it, and zoom into a blur. */
export function PhotoImage({ uri, onSize, ...props }: Props) {
  const address = useFileAddress(uri)
  if (!address) return null
  return (
    <Image
      {...props}
      source={{ uri: address }}
      resizeMethod="scale"
      fadeDuration={0}
      onLoad={({ nativeEvent }) => {
        const { source, target } = nativeEvent as unknown as Loaded
        const width = source?.width ?? target?.naturalWidth ?? 0
        const height = source?.height ?? target?.naturalHeight ?? 0
        if (width > 0 && height > 0) onSize?.({ width, height })
      }}
    />
  )
}
