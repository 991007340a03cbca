import { readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { createRequire } from 'node:module'
import TinySDF from '@mapbox/tiny-sdf'
import { createCanvas, GlobalFonts } from '@napi-rs/canvas'
import Pbf from 'pbf'

const require = createRequire(import.meta.url)

const STACKS = {
  kvRegular: { weight: 400, italic: false },
  kvItalic: { weight: 400, italic: true },
  kvBold: { weight: 700, italic: false },
}

/** Distance below the top of a line at which the renderer takes the baseline to be. */
const BASELINE = 27

type Drawn = ReturnType<TinySDF['draw']>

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
      const writeStack = (_: unknown, pbf: Pbf) => {
        pbf.writeStringField(1, stack)
        pbf.writeStringField(2, range)
        for (const code of codes.filter((code) => code >= start && code < start + 256)) {
          const drawn = faceOf(code)?.glyphs().draw(String.fromCharCode(code))
          if (drawn) pbf.writeMessage(3, writeGlyph, { code, drawn })
        }
      }
      const file = new Pbf()
      file.writeMessage(1, writeStack, null)
      files[`glyphs/${stack}/${range}.pbf`] = file.finish()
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

function writeGlyph({ code, drawn }: { code: number; drawn: Drawn }, pbf: Pbf): void {
  const { data, glyphWidth, glyphHeight, glyphLeft, glyphTop, glyphAdvance } = drawn
  pbf.writeVarintField(1, code)
  if (glyphWidth && glyphHeight) pbf.writeBytesField(2, new Uint8Array(data))
  pbf.writeVarintField(3, glyphWidth)
  pbf.writeVarintField(4, glyphHeight)
  pbf.writeSVarintField(5, Math.round(glyphLeft))
  pbf.writeSVarintField(6, Math.round(glyphTop) - BASELINE)
  pbf.writeVarintField(7, Math.round(glyphAdvance))
}
