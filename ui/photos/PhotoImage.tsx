import { Image, type ImageLoadEventData, type ImageProps } from 'react-native'
import { useFileAddress } from '@/platform/file-address'

type Props = Omit<ImageProps, 'source' | 'onError'> & {
  uri: string
  /** It can't be shown, or isn't there any more. */
  onError?: () => void
  /** Told the size of the picture itself once it has loaded. */
  onSize?: (size: { width: number; height: number }) => void
}

/** A photo that the phone keeps. Phones would shrink it to its box while they decode it, and zoom into a blur. */
export function PhotoImage({ uri, onSize, onLoad, onError, ...props }: Props) {
  const address = useFileAddress(uri, onError)
  if (!address) return null
  return (
    <Image
      {...props}
      source={{ uri: address }}
      resizeMethod="scale"
      fadeDuration={0}
      onError={onError}
      onLoad={(event) => {
        onLoad?.(event)
        if (!onSize) return
        // browsers tell only that it has loaded
        const { source } = event.nativeEvent as Partial<ImageLoadEventData>
        if (source) onSize(source)
        else Image.getSize(address, (width, height) => onSize({ width, height }))
      }}
    />
  )
}
