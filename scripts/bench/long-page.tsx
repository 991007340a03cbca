import { Canvas, FilterMode, Group, Image, MipmapMode, useImage } from '@shopify/react-native-skia'
import { useCallback, useEffect, useState } from 'react'
import { View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { useDerivedValue } from 'react-native-reanimated'
import type { DisplayLine, LineBands, OcrLine, Point, Quad } from '@/lib/picture-text/records'
import { ScanViewer, type ViewMode } from '@/screens/scan/viewer/ScanViewer'
import { cornerOf, useZoom } from '@/screens/scan/viewer/use-zoom'
import { useSize } from '@/ui/use-size'
import { useParams } from '@/ui/use-params'

const SIZE = { width: 2048, height: 1536 }
const LINES = 200
const CHARS = 20
/** In two columns. */
const CELL = { width: 40, height: 15 }
/** Nobody holds a camera quite straight. */
const SLANT = 0.01

const ocrLines = Array.from({ length: LINES }, (_, i): OcrLine => {
  const [x, y] = [i % 2 === 0 ? 100 : 1100, Math.floor(i / 2) * CELL.height]
  const at = (char: number, row: number): Point => {
    const [across, down] = [x + char * CELL.width, y + row * CELL.height]
    return [across - down * SLANT, down + across * SLANT]
  }
  const quad = (start: number, end: number): Quad => [at(start, 0), at(end, 0), at(end, 1), at(start, 1)]
  const chars = Array.from({ length: CHARS }, (_, char) => quad(char, char + 1))
  return { text: '出口'.repeat(CHARS / 2), score: 1, box: quad(0, CHARS), chars }
})
const lines = ocrLines.map(({ text }, index): DisplayLine => {
  const words = Array.from({ length: CHARS / 2 }, (_, i) => ({
    s: i * 2,
    e: i * 2 + 2,
    t: '出口',
    py: 'chūkǒu',
  }))
  return { index, text, words, en: 'Exit on the right', hidden: false, fixed: false }
})

let address: string | undefined

/** A page full of text, as a camera would store it. */
async function drawPhoto(): Promise<string> {
  const paper = Object.assign(document.createElement('canvas'), SIZE)
  const context = paper.getContext('2d')!
  context.fillStyle = '#f4f1e8'
  context.fillRect(0, 0, SIZE.width, SIZE.height)
  context.fillStyle = '#222222'
  context.font = `${CELL.height * 0.8}px sans-serif`
  for (const { text, box } of ocrLines) {
    context.setTransform(1, SLANT, -SLANT, 1, ...box[0])
    context.fillText(text, 0, CELL.height * 0.8)
  }
  const blob = await new Promise<Blob | null>((resolve) => paper.toBlob(resolve, 'image/jpeg', 0.85))
  return URL.createObjectURL(blob!)
}

/** What is known of the photo after it was opened once. */
let bands: LineBands[] | undefined
const nothing = () => {}

/** A photo with 200 lines of text over it, or by itself. */
export default function Photo() {
  const { look } = useParams<'look'>() as { look: ViewMode | 'bare' }
  const [uri, setUri] = useState(address)
  useEffect(() => {
    if (!uri) void drawPhoto().then((drawn) => setUri((address = drawn)))
  }, [uri])
  const keepBands = useCallback((measured: LineBands[]) => void (bands = measured), [])
  if (!uri) return null
  if (look === 'bare') return <BarePhoto uri={uri} />
  return (
    <ScanViewer
      uri={uri}
      {...SIZE}
      rotation={0}
      ocrLines={ocrLines}
      bands={bands}
      onBands={keepBands}
      lines={lines}
      units={[]}
      mode={look}
      gloss={() => null}
      peek={false}
      onWordTap={nothing}
      onEmptyTap={nothing}
      onLineHold={nothing}
    />
  )
}

function BarePhoto({ uri }: { uri: string }) {
  const { size: box, ...measured } = useSize()
  const photo = useImage(uri)
  const fit = Math.min(box.width / SIZE.width, box.height / SIZE.height)
  const base = { width: SIZE.width * fit, height: SIZE.height * fit }
  const events = { onTap: nothing, onHold: nothing, onDrag: nothing, onDragEnd: nothing, onSettle: nothing }
  const { gesture, place } = useZoom(measured.ref, box, base, { ends: null, fit }, events)
  const transform = useDerivedValue(() => {
    const [x, y] = cornerOf(box, base, place.value)
    return [{ translateX: x }, { translateY: y }, { scale: fit * place.value.scale }]
  })
  return (
    <GestureDetector gesture={gesture}>
      <View {...measured} testID="scan-viewer" style={{ flex: 1 }}>
        {photo && fit > 0 && (
          <Canvas style={box}>
            <Group transform={transform}>
              <Image
                image={photo}
                {...SIZE}
                sampling={{ filter: FilterMode.Linear, mipmap: MipmapMode.Linear }}
              />
            </Group>
          </Canvas>
        )}
      </View>
    </GestureDetector>
  )
}
