import type { SkImage, SkPicture, SkVertices } from '@shopify/react-native-skia'
import { useMemo } from 'react'
import { GLOSS_LABELS, layoutLabels, PINYIN_LABELS } from '@/lib/picture-text/labels'
import { layoutPatches } from '@/lib/picture-text/patches'
import type { DisplayLine } from '@/lib/picture-text/records'
import type { Frames } from '@/lib/picture-text/taps'
import { drawPatches, measureWith } from './drawings'
import { useLabelFont } from './label-font'
import { drawLabels } from './label-picture'
import type { ScanViewerProps } from './ScanViewer'
import { underlineStrips } from './underlines'
import type { usePatches } from './use-patches'

const LABELS = {
  pinyin: { sizes: PINYIN_LABELS, colour: '#ffffff' },
  gloss: { sizes: GLOSS_LABELS, colour: '#fde68a' },
}

/** What lies over a photo, in its own pixels. */
export interface Overlays {
  strips: SkVertices | null
  /** The middle height of the characters. */
  glyph: number
  labels: SkPicture | null
  /** Some labels wait for the photo to be larger. */
  isPartial: boolean
  patches: SkPicture | null
}

/** `fit` and `perPixel`: the points that a pixel takes at zoom 1 and where it rests now. */
export function useOverlays(
  photo: SkImage | null,
  { lines, units, mode, gloss }: Pick<ScanViewerProps, 'lines' | 'units' | 'mode' | 'gloss'>,
  frames: Frames,
  { showsEnglish, isPatched, lifted }: ReturnType<typeof usePatches>,
  fit: number,
  perPixel: number,
): Overlays {
  const font = useLabelFont()
  const glyph = useMemo(() => {
    const heights = frames.flatMap((frame) => frame?.height ?? []).sort((a, b) => a - b)
    return heights[Math.floor(heights.length / 2)] ?? 20
  }, [frames])

  const strips = useMemo(() => {
    if (!photo || !(fit > 0)) return null
    const uncovered = lines.filter((line) => !line.hidden && !isPatched(line))
    return underlineStrips(uncovered, frames, glyph, fit)
  }, [photo, lines, isPatched, frames, glyph, fit])

  const shown = showsEnglish || mode === 'words' ? null : mode === 'pinyin' ? 'pinyin' : 'gloss'
  const labels = useMemo(() => {
    if (!photo || !font || !(perPixel > 0) || !shown) return null
    const measure = measureWith(font)
    const { sizes, colour } = LABELS[shown]
    const textFor = ({ words }: DisplayLine, i: number) =>
      shown === 'pinyin' ? words[i]!.py : gloss(words[i]!.t)
    const layout = layoutLabels(lines, frames, textFor, perPixel, measure, sizes)
    const picture = drawLabels(layout.labels, font, measure, colour, perPixel)
    return { picture, isPartial: layout.isPartial }
  }, [photo, font, shown, perPixel, lines, frames, gloss])

  const patches = useMemo(() => {
    if (!photo || !font || !showsEnglish) return null
    const measure = measureWith(font)
    return drawPatches(layoutPatches(lines, frames, lifted, measure, units), font, measure, photo)
  }, [photo, font, showsEnglish, lines, frames, lifted, units])

  return { strips, glyph, labels: labels?.picture ?? null, isPartial: !!labels?.isPartial, patches }
}
