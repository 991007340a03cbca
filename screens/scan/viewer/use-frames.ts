import type { SkImage } from '@shopify/react-native-skia'
import { useEffect, useMemo } from 'react'
import { withBands } from '@/lib/picture-text/glyph-bands'
import { lineFrame } from '@/lib/picture-text/line-frame'
import type { Frames } from '@/lib/picture-text/taps'
import { measureBands } from './photo-pixels'
import type { ScanViewerProps } from './ScanViewer'

/** Where the lines are: as they were read, and fitted to the ink, which is measured where that isn't known. */
export function useFrames(
  photo: SkImage | null | undefined,
  { ocrLines, bands, onBands }: Pick<ScanViewerProps, 'ocrLines' | 'bands' | 'onBands'>,
): { readFrames: Frames; frames: Frames } {
  const readFrames = useMemo(() => ocrLines.map(({ chars }) => lineFrame(chars)), [ocrLines])
  const frames = useMemo(
    () => readFrames.map((frame, i) => frame && withBands(frame, bands?.[i])),
    [readFrames, bands],
  )
  useEffect(() => {
    const found = photo && !bands && measureBands(photo, readFrames, ocrLines)
    if (found) onBands(found)
  }, [photo, bands, readFrames, ocrLines, onBands])
  return { readFrames, frames }
}
