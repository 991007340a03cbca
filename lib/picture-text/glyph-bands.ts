import { bandOf, toPhoto, type LineFrame } from './line-frame'
import type { LineBands } from './records'

// What reads a text gives each character more height than its ink has. What is drawn on a photo hugs the ink, so that is
// measured once for each photo.

/** Written beside what was measured; other versions are measured anew. */
export const GLYPH_BANDS_VERSION = 5

const TRIM_TOP = 0.13
const TRIM_BOTTOM = 0.12
const MOST_COLUMNS = 20
const FEWEST_SAMPLES = 8

type Band = [top: number, bottom: number]

/** Brightness at a point of the photo, 0 to 255. */
export type BrightnessAt = (x: number, y: number) => number

const withTops = (frame: LineFrame, bands: Band[]): LineFrame => {
  const chars = frame.chars.map(([start, end], i): LineFrame['chars'][number] => [start, end, ...bands[i]!])
  return { ...frame, chars, ...bandOf(chars) }
}

/** What to assume where nothing was measured. */
export const trimmed = (frame: LineFrame): LineFrame =>
  withTops(
    frame,
    frame.chars.map(([, , top, bottom]) => {
      const height = bottom - top
      return [top + TRIM_TOP * height, bottom - TRIM_BOTTOM * height]
    }),
  )

/** The frame as it was measured, if it was. */
export function withBands(frame: LineFrame, bands: LineBands | undefined): LineFrame {
  if (bands?.length !== frame.chars.length) return trimmed(frame)
  return withTops(
    frame,
    frame.chars.map(([, , top, bottom], i) => {
      const [from, to] = bands[i]!
      return [top + from * (bottom - top), top + to * (bottom - top)]
    }),
  )
}

/** A measured frame as shares of the read one, to be stored. */
export const bandFractions = (frame: LineFrame, refined: LineFrame): LineBands =>
  frame.chars.map(([, , top, bottom], i) => {
    const measured = refined.chars[i]
    const height = bottom - top
    if (!measured || height <= 0) return [TRIM_TOP, 1 - TRIM_BOTTOM]
    const share = (at: number) => Math.round(Math.min(1, Math.max(0, (at - top) / height)) * 1000) / 1000
    return [share(measured[2]), share(measured[3])]
  })

const IS_LOW = /[\p{Script=Latin}\p{N}]/u

/**
 * Where the ink of a line's characters is. Letters and digits are measured apart: where they are many, the Chinese
 * characters would be cut to their height. Where they are few, what is found in the whole line is safer for them.
 */
export function measuredBands(frame: LineFrame, text: string, sample: BrightnessAt): LineBands {
  const letters = [...text]
  const whole = bandFractions(frame, refineFrame(frame, sample))
  const bands = [...whole]
  for (const isLow of [false, true]) {
    const places = frame.chars.flatMap((_, i) => (IS_LOW.test(letters[i] ?? '') === isLow ? [i] : []))
    if (places.length === 0 || places.length === frame.chars.length) continue
    const chars = places.map((i) => frame.chars[i]!)
    const part = { ...frame, chars, ...bandOf(chars) }
    bandFractions(part, refineFrame(part, sample)).forEach((band, i) => {
      const place = places[i]!
      if (!isLow || heightOf(band) > heightOf(whole[place]!)) bands[place] = band
    })
  }
  return bands
}

const heightOf = ([top, bottom]: Band) => bottom - top

const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)]!

/** Finds where the ink of each character begins and ends. */
export function refineFrame(frame: LineFrame, sample: BrightnessAt): LineFrame {
  const step = Math.max(1, frame.height / 16)
  const at = (along: number, across: number) => sample(...toPhoto(frame, along, across))

  const ground: number[] = []
  for (const [start, end, top, bottom] of frame.chars)
    for (let across = top; across <= bottom; across += 3 * step)
      for (let along = start; along <= end; along += 3 * step) ground.push(at(along, across))
  if (ground.length < FEWEST_SAMPLES) return trimmed(frame)
  const middle = median(ground)
  const deviations = ground.map((value) => Math.abs(value - middle)).sort((a, b) => a - b)
  const strongest = deviations[Math.min(deviations.length - 1, Math.floor(0.98 * deviations.length))]!
  const threshold = Math.min(40, Math.max(12, 0.4 * strongest))
  const isInk = (along: number, across: number) => Math.abs(at(along, across) - middle) > threshold

  const runs = frame.chars.map(([start, end, top, bottom]): Band[] => {
    const column = Math.max(step, (end - start) / MOST_COLUMNS)
    const rows: number[] = []
    for (let across = top; across <= bottom; across += step) {
      let [ink, samples] = [0, 0]
      for (let along = start; along <= end; along += column, samples++) if (isInk(along, across)) ink++
      rows.push(samples > 0 ? ink / samples : 0)
    }
    return inkRuns(rows).map(({ first, last }) => [
      top + first * step,
      Math.min(bottom, top + (last + 1) * step),
    ])
  })
  const found = joined(runs, frame.height)
  const heights = found.flatMap((band) => (band ? heightOf(band) : []))
  const usual = heights.length > 0 ? median(heights) : 0
  if (usual < 0.4 * frame.height || heights.length === 0) return trimmed(frame)
  const usable = found.map((band) => {
    const height = band ? heightOf(band) : 0
    return height >= 0.7 * usual && height <= 1.4 * usual ? band : null
  })
  return withTops(
    frame,
    usable.map((_, i) => smoothed(usable, i)),
  )
}

/**
 * Strokes that stand apart, as the upper one of 元, belong to their character. Together with ink of the next line they
 * would be far taller than the others.
 */
function joined(runs: Band[][], lineHeight: number): (Band | null)[] {
  const heaviest = runs.flatMap(([first]) => (first ? heightOf(first) : []))
  const most = 1.4 * Math.max(0.55 * lineHeight, heaviest.length > 0 ? median(heaviest) : 0)
  return runs.map((bands) => {
    if (bands.length === 0) return null
    const all: Band = [Math.min(...bands.map(([top]) => top)), Math.max(...bands.map(([, bottom]) => bottom))]
    return heightOf(all) <= most ? all : bands[0]!
  })
}

/** The rows that hold ink, the fullest run first. One empty row doesn't part them. */
function inkRuns(rows: number[]): { first: number; last: number }[] {
  const fullest = Math.max(...rows)
  if (fullest < 0.05) return []
  const strong = Math.max(0.03, 0.12 * fullest)
  const runs: { first: number; last: number; mass: number }[] = []
  for (let first = 0; first < rows.length; first++) {
    if (rows[first] === 0) continue
    let last = first
    while (rows[last + 1]! > 0 || rows[last + 2]! > 0) last++
    const run = rows.slice(first, last + 1)
    if (run.some((row) => row > strong))
      runs.push({ first, last, mass: run.reduce((sum, row) => sum + row, 0) })
    first = last
  }
  return runs.sort((a, b) => b.mass - a.mass)
}

/** A character agrees with its neighbours; one without any takes the nearest there is. */
function smoothed(bands: (Band | null)[], i: number): Band {
  const near = bands.slice(Math.max(0, i - 2), i + 3).filter((band) => band !== null)
  if (near.length > 0) return [median(near.map(([top]) => top)), median(near.map(([, bottom]) => bottom))]
  for (let distance = 3; ; distance++) {
    const band = bands[i - distance] ?? bands[i + distance]
    if (band) return band
  }
}
