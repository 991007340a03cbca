import { readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { createRequire } from 'node:module'
import TinySDF from '@mapbox/tiny-sdf'
import { createCanvas, GlobalFonts } from '@napi-rs/canvas'

const require = createRequire(import.meta.url)

const STACKS = {
  kvRegular: { weight: 400, italic: false },
  kvItalic: { weight: 400, italic: true },
  kvBold: { weight: 700, italic: false },
}

/** Distance below the top of a line at which the renderer takes the baseline to be. */
const BASELINE = 27

interface Face {
  weight: number
  italic: boolean
  has(code: number): boolean
  glyphs(): TinySDF
}

/** The characters of the names in the map's fonts, in files of 256, as renderers ask for them. */
export function drawGlyphs(characters: Iterable<string>): Record<string, Uint8Array> {
  const faces = [
    ...readFaces('noto-sans', 'normal'),
    ...readFaces('noto-sans', 'italic'),
    ...readFaces('noto-sans-sc', 'normal'),
  ]
  const codes = [...new Set([...characters].map((character) => character.codePointAt(0)!))]
    .filter((code) => code <= 0xffff)
    .sort((a, b) => a - b)
  const files: Record<string, Uint8Array> = {}
  for (const [stack, { weight, italic }] of Object.entries(STACKS)) {
    // Chinese has no italics
    const faceOf = (code: number) =>
      faces.find((face) => face.weight === weight && face.italic === italic && face.has(code)) ??
      faces.find((face) => face.weight === weight && !face.italic && face.has(code))
    for (const start of new Set(codes.map((code) => code & ~255))) {
      const range = `${start}-${start + 255}`
      const glyphs = codes
        .filter((code) => code >= start && code < start + 256)
        .flatMap((code) => {
          const face = faceOf(code)
          return face ? bytesField(3, glyph(code, face.glyphs().draw(String.fromCharCode(code)))) : []
        })
      const content = Buffer.concat([
        bytesField(1, Buffer.from(stack)),
        bytesField(2, Buffer.from(range)),
        ...glyphs,
      ])
      files[`glyphs/${stack}/${range}.pbf`] = bytesField(1, content)
    }
  }
  return files
}

/** A font comes in some hundred files, each with a part of the characters. */
function readFaces(name: 'noto-sans' | 'noto-sans-sc', style: 'normal' | 'italic'): Face[] {
  const folder = dirname(require.resolve(`@fontsource/${name}/package.json`))
  return [400, 700].flatMap((weight) => {
    const css = readFileSync(join(folder, `${weight}${style === 'italic' ? '-italic' : ''}.css`), 'utf8')
    const parts = css.matchAll(/url\(\.\/(files\/[^)]+\.woff2)\)[^}]*unicode-range: ([^;]+);/g)
    return [...parts].map(([, file, list]) => {
      const ranges = list!.split(',').map((range) =>
        range
          .trim()
          .slice(2)
          .split('-')
          .map((hex) => parseInt(hex, 16)),
      )
      let glyphs: TinySDF | undefined
      return {
        weight,
        italic: style === 'italic',
        has: (code: number) => ranges.some(([first = 0, last = first]) => code >= first && code <= last),
        glyphs: () => (glyphs ??= loadFont(join(folder, file!))),
      }
    })
  })
}

class GlyphDrawer extends TinySDF {
  _createCanvas(size: number) {
    return createCanvas(size, size) as unknown as HTMLCanvasElement
  }
}

function loadFont(file: string): TinySDF {
  const fontFamily = file.replace(/\W/g, '')
  GlobalFonts.registerFromPath(file, fontFamily)
  return new GlyphDrawer({ fontSize: 24, buffer: 3, radius: 8, cutoff: 0.25, fontFamily })
}

function glyph(code: number, drawn: ReturnType<TinySDF['draw']>): Buffer {
  const { data, glyphWidth, glyphHeight, glyphLeft, glyphTop, glyphAdvance } = drawn
  const signed = (value: number) => (value << 1) ^ (value >> 31)
  return Buffer.concat([
    numberField(1, code),
    ...(glyphWidth && glyphHeight ? [bytesField(2, Buffer.from(data))] : []),
    numberField(3, glyphWidth),
    numberField(4, glyphHeight),
    numberField(5, signed(Math.round(glyphLeft))),
    numberField(6, signed(Math.round(glyphTop) - BASELINE)),
    numberField(7, Math.round(glyphAdvance)),
  ])
}

// Protocol buffers, as far as glyphs need them

function varint(value: number): number[] {
  return value < 128 ? [value] : [(value & 127) | 128, ...varint(value >>> 7)]
}
const numberField = (field: number, value: number) => Buffer.from([field << 3, ...varint(value >>> 0)])
const bytesField = (field: number, bytes: Uint8Array) =>
  Buffer.concat([Buffer.from([(field << 3) | 2, ...varint(bytes.length)]), bytes])
