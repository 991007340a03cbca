import { fileURLToPath } from 'node:url'
import sharp from 'sharp'
import type { Tile } from './mbtiles'
import { mapFile } from './sources'

/** Changes the pixel that begins at an offset: its colours, then how much it covers. */
type Paint = (pixels: Buffer, offset: number) => void

interface Picture {
  file: string
  maxZoom: number
  tileSize: number
  /** With how many colours it is read: a single one is grey. */
  colours: 1 | 3
  /** How it is stored: without any loss in so large steps of brightness, or with a loss. */
  steps?: number
  quality?: number
  paint: Paint
}

/** Shadow as black, light as white, flat ground clear: so the land keeps its colour in both schemes. */
export const relief: Picture = {
  file: 'relief.webp',
  maxZoom: 6,
  tileSize: 128,
  colours: 1,
  // exact, so that neighbours agree, and yet smaller than with a loss
  steps: 15,
  paint(pixels, at) {
    const slope = pixels[at]! - 128
    const strength = Math.max(0, Math.abs(slope) - 6) * (slope < 0 ? 1.25 : 0.9)
    pixels[at] = slope < 0 ? 0 : 255
    pixels[at + 1] = Math.min(255, strength)
  },
}

const tint = (ground: [number, number, number], colour: number, light: number): Picture => ({
  file: 'tint.webp',
  maxZoom: 3,
  tileSize: 256,
  colours: 3,
  quality: 85,
  paint(pixels, at) {
    const mean = (pixels[at]! + pixels[at + 1]! + pixels[at + 2]!) / 3
    for (let i = 0; i < 3; i++) {
      const value = ground[i]! + (pixels[at + i]! - mean) * colour + (mean - 170) * light
      pixels[at + i] = Math.max(0, Math.min(255, value))
    }
    pixels[at + 3] = 255
  },
})

export const paperTint = tint([244, 238, 224], 0.36, 0.16)
export const darkTint = tint([30, 39, 56], 0.2, 0.08)

/** Cuts a picture of the whole earth into tiles of the map's projection. */
export async function rasterTiles({
  file,
  maxZoom,
  tileSize,
  colours,
  steps,
  quality,
  paint,
}: Picture): Promise<Tile[]> {
  let channels = (colours + 1) as 2 | 4
  let size = tileSize * 2 ** maxZoom
  let level = await project(file, size, colours)
  for (let at = 0; at < level.length; at += channels) paint(level, at)

  const format = steps ? { lossless: true } : { quality, effort: 2 }
  const tiles: Promise<Tile>[] = []
  for (let z = maxZoom; z >= 0; z--) {
    if (steps) for (let at = 0; at < level.length; at++) level[at] = Math.round(level[at]! / steps) * steps
    matchEdges(level, size, channels, tileSize)
    for (let x = 0; x < 2 ** z; x++)
      for (let y = 0; y < 2 ** z; y++) {
        const pixels = Buffer.alloc(tileSize * tileSize * channels)
        for (let row = 0; row < tileSize; row++) {
          const start = ((y * tileSize + row) * size + x * tileSize) * channels
          level.copy(pixels, row * tileSize * channels, start, start + tileSize * channels)
        }
        const tile = sharp(pixels, { raw: { width: tileSize, height: tileSize, channels } })
        const webp = tile.webp(format).toBuffer()
        tiles.push(webp.then((data) => ({ z, x, y, data })))
      }
    if (z === 0) break
    const smaller = await sharp(level, {
      raw: { width: size, height: size, channels },
      limitInputPixels: false,
    })
      .resize(size / 2, size / 2, { kernel: 'cubic' })
      // which makes four channels of the two of a grey picture
      .toColourspace('srgb')
      .raw()
      .toBuffer({ resolveWithObject: true })
    level = smaller.data
    channels = smaller.info.channels as 4
    size /= 2
  }
  return Promise.all(tiles)
}

/** Renderers stretch each tile alone: without the same outermost pixels on both sides there would be seams. */
function matchEdges(pixels: Buffer, size: number, channels: number, tileSize: number) {
  const match = (a: number, b: number) => {
    for (let i = 0; i < channels; i++) pixels[a + i] = pixels[b + i] = (pixels[a + i]! + pixels[b + i]!) / 2
  }
  const at = (x: number, y: number) => (y * size + ((x + size) % size)) * channels
  for (let edge = 0; edge < size; edge += tileSize)
    for (let i = 0; i < size; i++) {
      match(at(edge - 1, i), at(edge, i))
      if (edge > 0) match(at(i, edge - 1), at(i, edge))
    }
}

/** Brings a picture with even degrees into the square of the Mercator projection, row by row. */
async function project(file: string, size: number, colours: 1 | 3): Promise<Buffer> {
  const picture = sharp(fileURLToPath(mapFile(file)), { limitInputPixels: false }).removeAlpha()
  const source = colours === 1 ? picture.extractChannel(0) : picture
  const { data, info } = await source.raw().toBuffer({ resolveWithObject: true })
  const { width, height } = info
  const pixels = Buffer.alloc(size * size * (colours + 1))
  let to = 0
  for (let y = 0; y < size; y++) {
    const latitude = (Math.atan(Math.sinh(Math.PI * (1 - (2 * (y + 0.5)) / size))) * 180) / Math.PI
    const row = Math.min(height - 1.001, Math.max(0, ((90 - latitude) / 180) * height - 0.5))
    const above = Math.floor(row)
    const share = row - above
    for (let x = 0; x < size; x++) {
      const from = (above * width + Math.floor((x * width) / size)) * colours
      for (let i = 0; i < colours; i++)
        pixels[to + i] = data[from + i]! * (1 - share) + data[from + i + width * colours]! * share
      to += colours + 1
    }
  }
  return pixels
}
