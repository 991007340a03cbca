import { Suspense, useCallback } from 'react'
import type { LineBands, OcrResult } from '@/lib/picture-text/records'
import { keepBands, storedBands } from '@/lib/scan/bands'
import type { PhotoText } from '@/lib/scan/held-text'
import type { Scan } from '@/lib/scan/store'
import { glossOf } from '@/lib/scan/tapped-word'
import { PlainPhoto } from './PlainPhoto'
import { LoadedViewer, useViewerReady } from './use-viewer'
import type { ScanViewerProps } from './viewer/ScanViewer'

type ViewerState = Pick<
  ScanViewerProps,
  'mode' | 'selection' | 'heldRanges' | 'peek' | 'onWordTap' | 'onEmptyTap' | 'onLineHold'
>
type Props = ViewerState & { scan: Scan & { ocr: OcrResult }; text: PhotoText }

/** A photo whose words can be tapped, once what draws on it has loaded. */
export function ReadPhoto({ scan, text, ...viewer }: Props) {
  const { id, imagePath, width, height, rotation, ocr } = scan
  const saveBands = useCallback((bands: LineBands[]) => keepBands(id, bands), [id])
  if (!useViewerReady()) return <PlainPhoto scan={scan} />
  return (
    <Suspense fallback={<PlainPhoto scan={scan} />}>
      <LoadedViewer
        key={rotation}
        uri={imagePath}
        width={width}
        height={height}
        rotation={rotation}
        ocrLines={ocr.lines}
        bands={storedBands(ocr)}
        onBands={saveBands}
        lines={text.lines}
        units={text.units}
        gloss={glossOf}
        {...viewer}
      />
    </Suspense>
  )
}
