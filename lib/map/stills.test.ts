import { expect, test } from 'vitest'
import { WORLD_VIEW } from './camera'
import { DEFAULT_SHOW } from './preferences'
import { openingPictureName, picturesToDrop, stillName, stillsToDrop } from './stills'

const names = { zh: true, py: true, en: false }

test('a picture for another look or size is another file', () => {
  const still = { entry: '北京', scheme: 'light' as const, names, width: 390, height: 195 }
  expect(stillName(still)).toBe('e58c97e4baac-light-zhpy-390x195.png')
  expect(stillName({ ...still, width: 44, height: 44, bare: true })).toBe(
    'e58c97e4baac-light-zhpy-44x44-bare.png',
  )
  const world = {
    ...{
      scheme: 'dark' as const,
      names: { zh: false, py: false, en: true },
      focus: null,
      camera: WORLD_VIEW,
    },
    show: { ...DEFAULT_SHOW, towns: false, zoom: true },
    width: 390,
    height: 844,
  }
  expect(openingPictureName(world)).toBe('open-world-dark-en-towns.zoom-390x844-104.0000_32.0000_1.300.png')
})

test('the newest pictures stay, small ones by their size and those to open with by their number', () => {
  const file = (name: string, time: number, size = 1) => ({ name, time, size })
  const stills = [file('old', 1), file('large', 2, 9), file('new', 3, 2), file('open-x', 4, 99)]
  expect(stillsToDrop(stills, 10)).toEqual(['large', 'old'])
  const openings = Array.from({ length: 14 }, (_, i) => file(`open-e5-${i}`, i))
  const worlds = Array.from({ length: 5 }, (_, i) => file(`open-world-${i}`, i))
  expect(picturesToDrop([...stills.slice(0, 3), ...openings, ...worlds])).toEqual([
    ...['open-world-0', 'open-e5-1', 'open-e5-0'],
  ])
})
