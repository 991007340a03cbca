import {
  Canvas,
  DashPathEffect,
  FilterMode,
  Group,
  Image,
  MipmapMode,
  Path,
  Picture,
  useFont,
  useImage,
} from '@shopify/react-native-skia'
import { memo, useEffect, useMemo, useState } from 'react'
import { View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { useDerivedValue } from 'react-native-reanimated'
import { devWarn } from '@/lib/dev-log'
import { withBands } from '@/lib/picture-text/glyph-bands'
import { GLOSS_LABELS, layoutLabels, PINYIN_LABELS } from '@/lib/picture-text/labels'
import { lineFrame, linePatch, pointInPolygon, wordPolygon } from '@/lib/picture-text/line-frame'
import { layoutPatches } from '@/lib/picture-text/patches'
import type { AiUnit, DisplayLine, LineBands, OcrLine } from '@/lib/picture-text/records'
import { rotatedSize, unrotatePoint } from '@/lib/picture-text/rotation'
import { wordTargets, type WordPlace } from '@/lib/picture-text/taps'
import { palettes } from '@/lib/theme/palettes'
import { useFileAddress } from '@/platform/file-address'
import { makeStyles } from '@/ui/make-styles'
import { useSize } from '@/ui/use-size'
import { drawLabels, drawPatches, FONT_SIZE, measureWith, outline, underlines } from './drawings'
import { measureBands } from './photo-pixels'
import { cornerOf, useZoom } from './use-zoom'

export type ViewMode = 'words' | 'pinyin' | 'english'

export interface ScanViewerProps {
  uri: string
  /** Of the stored photo, in pixels. */
  width: number
  height: number
  /** How far it is shown turned clockwise, in degrees. */
  rotation: number
  ocrLines: OcrLine[]
  /** Where the ink is; measured here, for `onBands` to keep, when that isn't known. */
  bands: LineBands[] | undefined
  onBands: (bands: LineBands[]) => void
  lines: DisplayLine[]
  units: AiUnit[]
  mode: ViewMode
  /** A short meaning, shown where no line has English. */
  gloss: (text: string) => string | null
  selection: WordPlace | null
  /** Shows the photo alone. */
  peek: boolean
  onWordTap: (place: WordPlace) => void
  onEmptyTap: () => void
}

const ACCENT = palettes.dark.accent
const LABELS = {
  pinyin: { sizes: PINYIN_LABELS, colour: '#ffffff' },
  gloss: { sizes: GLOSS_LABELS, colour: '#fde68a' },
}

/** A photo with its words underlined, with their pinyin, or with the English painted over the lines. */
export const ScanViewer = memo(function ScanViewer(props: ScanViewerProps) {
  const { width, height, rotation, ocrLines, bands, onBands, lines, units, mode, gloss, selection } = props
  const styles = useStyles()
  const { size: box, ...measured } = useSize()
  const photo = useImage(useFileAddress(props.uri), (error) => devWarn('scan photo failed to load', error))
  const font = useFont(
    require('@expo-google-fonts/noto-sans/600SemiBold/NotoSans_600SemiBold.ttf'),
    FONT_SIZE,
  )

  const [shownWidth, shownHeight] = rotatedSize(width, height, rotation)
  const fit = Math.min(box.width / shownWidth, box.height / shownHeight)
  const [zoom, setZoom] = useState(1)
  const [lifted, setLifted] = useState<ReadonlySet<number>>(new Set())

  const readFrames = useMemo(() => ocrLines.map(({ chars }) => lineFrame(chars)), [ocrLines])
  const frames = useMemo(
    () => readFrames.map((frame, i) => frame && withBands(frame, bands?.[i])),
    [readFrames, bands],
  )
  const targets = useMemo(() => wordTargets(lines, frames), [lines, frames])
  useEffect(() => {
    const found = photo && !bands && measureBands(photo, readFrames)
    if (found) onBands(found)
  }, [photo, bands, readFrames, onBands])

  const showsEnglish = mode === 'english' && lines.some(({ en }) => en)
  const unitOf = (index: number) => units.find((unit) => unit.lines.includes(index))?.lines ?? [index]
  const isPatched = ({ index, en, hidden }: DisplayLine) => {
    const unit = unitOf(index)
    return showsEnglish && !hidden && (unit.length > 1 || !!en) && !unit.some((line) => lifted.has(line))
  }

  const tap = (x: number, y: number) => {
    const { x: baseX, y: baseY } = spotAt(x, y)
    const point = unrotatePoint([baseX / fit, baseY / fit], width, height, rotation)
    const covered = lines.find((line) => {
      const frame = frames[line.index]
      return frame && isPatched(line) && pointInPolygon(point, linePatch(frame).points)
    })
    if (covered) return setLifted(new Set([...lifted, ...unitOf(covered.index)]))
    const target = targets.find(({ poly }) => pointInPolygon(point, poly))
    if (target) props.onWordTap({ line: target.line, word: target.word })
    else props.onEmptyTap()
  }
  const base = { width: shownWidth * fit, height: shownHeight * fit }
  const { gesture, place, spotAt } = useZoom(measured.ref, box, base, {
    onTap: tap,
    onSettle: setZoom,
  })

  const glyph = useMemo(() => {
    const heights = frames.flatMap((frame) => frame?.height ?? []).sort((a, b) => a - b)
    return heights[Math.floor(heights.length / 2)] ?? 20
  }, [frames])
  const transform = useDerivedValue(() => {
    const [x, y] = cornerOf(box, base, place.value)
    return [{ translateX: x }, { translateY: y }, { scale: fit * place.value.scale }]
  })
  const line = useDerivedValue(() => {
    const perPixel = fit * place.value.scale || 1
    return Math.min(3, Math.max(1.4, glyph * perPixel * 0.055)) / perPixel
  })
  const shadow = useDerivedValue(() => line.value + 1.8 / (fit * place.value.scale || 1))
  const dashes = useDerivedValue(() => [2.6 * line.value, 1.7 * line.value])
  const border = useDerivedValue(() => 1.5 / (fit * place.value.scale || 1))

  const words = underlines(
    lines.filter((shown) => !shown.hidden && !isPatched(shown)),
    frames,
  )
  const selected = useMemo(() => {
    const frame = selection && frames[selection.line]
    const word = selection && lines[selection.line]?.words[selection.word]
    const polygon = frame && word ? wordPolygon(frame, word.s, word.e) : null
    return polygon && outline([polygon])
  }, [selection, frames, lines])

  const kind = mode === 'pinyin' ? 'pinyin' : mode === 'english' && !showsEnglish ? 'gloss' : null
  const labels = useMemo(() => {
    if (!kind || !font || !(fit > 0)) return null
    const measure = measureWith(font)
    const { sizes, colour } = LABELS[kind]
    const textFor = ({ words: own }: DisplayLine, i: number) =>
      kind === 'pinyin' ? own[i]!.py : gloss(own[i]!.t)
    const layout = layoutLabels(lines, frames, textFor, fit * zoom, measure, sizes)
    return drawLabels(layout.labels, font, measure, colour)
  }, [kind, font, fit, zoom, lines, frames, gloss])
  const patches = useMemo(() => {
    if (!showsEnglish || !font || !photo) return null
    const measure = measureWith(font)
    return drawPatches(layoutPatches(lines, frames, lifted, measure, units), font, measure, photo)
  }, [showsEnglish, font, photo, lines, frames, lifted, units])

  return (
    <GestureDetector gesture={gesture} touchAction="none">
      <View {...measured} collapsable={false} testID="scan-viewer" style={styles.view}>
        {fit > 0 && photo && (
          <Canvas style={box}>
            <Group transform={transform}>
              <Group transform={turns(width, height, rotation)}>
                <Image
                  image={photo}
                  width={width}
                  height={height}
                  fit="fill"
                  sampling={{ filter: FilterMode.Linear, mipmap: MipmapMode.Linear }}
                />
                {!props.peek && (
                  <>
                    {patches && <Picture picture={patches} />}
                    {selected && <Path path={selected} color="rgba(249,115,22,0.26)" />}
                    {selected && <Path path={selected} color={ACCENT} style="stroke" strokeWidth={border} />}
                    <Path path={words} color="rgba(0,0,0,0.45)" style="stroke" strokeWidth={shadow} />
                    <Path path={words} color={ACCENT} style="stroke" strokeWidth={line}>
                      <DashPathEffect intervals={dashes} />
                    </Path>
                    {labels && <Picture picture={labels} />}
                  </>
                )}
              </Group>
            </Group>
          </Canvas>
        )}
      </View>
    </GestureDetector>
  )
})

/** From the stored photo to the turned one. */
function turns(width: number, height: number, rotation: number) {
  const rotate = (rotation * Math.PI) / 180
  const [translateX, translateY] = { 90: [height, 0], 180: [width, height], 270: [0, width] }[rotation] ?? [
    0, 0,
  ]
  return [{ translateX: translateX! }, { translateY: translateY! }, { rotate }]
}

const useStyles = makeStyles(() => ({ view: { flex: 1, overflow: 'hidden' } }))
