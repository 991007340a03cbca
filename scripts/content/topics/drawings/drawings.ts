import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { hashString } from '@/lib/random'
import { DISHES } from './dishes/dishes'
import { GREENS } from './greens'
import { INGREDIENTS } from './ingredients'
import type { Svg } from './kit'
import { MEATS } from './meats'
import { PANTRY } from './pantry'
import { PEOPLE } from './people/people'
import { PRODUCE } from './produce'
import { SAUCES } from './sauces'

const require = createRequire(import.meta.url)

/** The drawings made for this app. */
export const OWN_DRAWINGS: Record<string, Svg[]> = {
  ...DISHES,
  ...INGREDIENTS,
  ...PANTRY,
  ...PRODUCE,
  ...GREENS,
  ...MEATS,
  ...SAUCES,
  ...PEOPLE,
}

const GROUND = '#f3eee3'
const GROUNDS_OF_DISHES = ['#fbe0cd', '#d9ead0', '#d2e5ef', '#f6e6b5', '#e7d9ec']

/** How each set draws what it has by a name: nothing where it has none. */
const SETS = { own, noto, flag }
export type DrawingSet = keyof typeof SETS

/** A whole picture as SVG: 4 : 3, what it shows in the middle two thirds of the height. */
export function drawPicture(set: DrawingSet, name: string): string {
  const drawing = SETS[set](name)
  if (!drawing) throw new Error(`there is no drawing ${set}:${name}`)
  const { ground = GROUND, subject } = drawing
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="720" viewBox="-128 -96 256 192">` +
    `<rect x="-128" y="-96" width="256" height="192" fill="${ground}"/>${subject}</svg>`
  )
}

interface Drawing {
  ground?: string
  /** Around 0, 0, and not further than 64 from it upwards and downwards. */
  subject: Svg
}

function own(name: string): Drawing | undefined {
  const ground = DISHES[name] && GROUNDS_OF_DISHES[hashString(name) % GROUNDS_OF_DISHES.length]
  return OWN_DRAWINGS[name] && { ground, subject: OWN_DRAWINGS[name].join('') }
}

let icons: Record<string, { body: Svg } | undefined> | undefined

function noto(name: string): Drawing | undefined {
  icons ??= (require('@iconify-json/noto/icons.json') as { icons: typeof icons }).icons
  const icon = icons?.[name]
  return icon && { subject: `<g transform="translate(-64 -64)">${icon.body}</g>` }
}

/** Small enough to be whole in a circle, too, and above what is written over a photo. */
function flag(name: string): Drawing {
  const svg = readFileSync(require.resolve(`flag-icons/flags/4x3/${name}.svg`), 'utf8')
  const placed = svg.replace('<svg', '<svg x="-64" y="-52" width="128" height="96"')
  return { subject: `<g filter="drop-shadow(0 1 1.5 rgb(0 0 0 / 0.4))">${placed}</g>` }
}
