import { PixelRatio } from 'react-native'
import { photoSizeFor, type PhotoSize } from '@/lib/topics/photo-sizes'

/** The size of a photo for a box of so many points. */
export const photoSizeForBox = (width: number, height = width): PhotoSize =>
  photoSizeFor(Math.max(width, height), PixelRatio.get())
