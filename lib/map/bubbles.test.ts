import { expect, test } from 'vitest'
import type { Place } from '@/lib/topics/places'
import { bubblePictures, bubbleRuns, countZoom, mapBubbles, type BubbleCity } from './bubbles'
import { unmercY } from './camera'
import type { MapIndex } from './map-index'

/** A city so many points straight above a place on the equator, at zoom 3. */
const cityAbove = (points: number): BubbleCity => ({
  at: [0, unmercY(0.5 - points / 8 / 512)],
  from: 3,
  dot: 7.5,
})
const runs = (...cities: BubbleCity[]) =>
  bubbleRuns([0, 0], 0, cities).map(({ from, to, down }) => `${from}-${to}${down ? ' below' : ''}`)

test('a bubble keeps clear of cities: below its place, or away where there is one, too', () => {
  expect(runs()).toEqual(['0-99'])
  expect(runs(cityAbove(0))).toEqual(['0-99'])
  expect(runs(cityAbove(40))).toEqual(['0-3', '3-4 below', '4-99'])
  expect(runs(cityAbove(40), cityAbove(-40))).toEqual(['0-3', '4-99'])
})

test.each([
  [15, 0],
  [16, 2],
  [27, 2],
  [28, 3],
  [1406, 9],
  [1407, 10],
])('the bubble at %i shows from zoom %i', (order, zoom) => expect(countZoom(order)).toBe(zoom))

test('famous sights with a photo come first, rivers later and only at a chosen spot', () => {
  const place = (entry: string, kind: string, rank: number, photos = ['A.JPG']) =>
    ({ entry, name: entry, kind, rank, photos: photos.map((file) => ({ file })) }) as Place
  const where = {
    长江: { k: 'v', c: [0, 0] },
    小河: { k: 'v', c: [0, 0] },
    塔: { c: [9, 9] },
    庙: { c: [0, 0] },
  }
  const index = { where, areas: [], rivers: ['长江', '小河'] } as unknown as MapIndex
  const places = [
    place('长江', '河流', 1),
    place('小河', '河流', 2),
    place('塔', '地标', 60),
    place('庙', '地标', 5, []),
    place('北京', '城市', 1),
  ]
  const bubbles = mapBubbles(places, index, [])
  expect(bubbles.map(({ entry, pick }) => [entry, pick])).toEqual([
    ['塔', 'point'],
    ['长江', 'line'],
  ])
  expect(bubblePictures(bubbles)[0]).toEqual({
    name: 'bubble-A-t128',
    thumb: 'A-t128.webp',
    down: false,
    entry: '塔',
  })
})
