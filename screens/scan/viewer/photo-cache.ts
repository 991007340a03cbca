import type { SkImage } from '@shopify/react-native-skia'

interface Kept {
  uri: string
  photo: SkImage
}

/** The photo shown last: a viewer that takes the place of another shows it at once. */
let kept: Kept | null = null

export const keptPhoto = (uri: string): Kept | null => (kept?.uri === uri ? kept : null)

/** Returns how to let it go again. */
export function keepPhoto(uri: string, photo: SkImage): () => void {
  const mine = (kept = { uri, photo })
  return () => {
    if (kept === mine) kept = null
  }
}

/** The photo of `oldUri` now lies at `newUri`, pixel for pixel. */
export function carryPhoto(oldUri: string, newUri: string): void {
  if (kept?.uri === oldUri) kept = { uri: newUri, photo: kept.photo }
}
