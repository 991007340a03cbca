import { expect, test } from 'vitest'
import { cameraParam, fitPadded, flightMs, homeIsAway, parseCameraParam, WORLD_VIEW } from './camera'
import { focusFor, pillRoom, pillSize } from './focus'
import type { MapIndex } from './map-index'

const frame = { width: 390, height: 844, top: 64, bottom: 28, left: 28, right: 28 }

test.each([
  ['104,32', null],
  ['a,1,2', null],
  ['1,2,Infinity', null],
  ['10,91,2', null],
  ['1,,2', { center: [1, 0], zoom: 2 }],
])('reads the camera %s', (text, camera) => expect(parseCameraParam(text)).toEqual(camera))

test('a camera survives its address', () => {
  expect(cameraParam(WORLD_VIEW)).toBe('104.0000,32.0000,1.300')
  expect(parseCameraParam(cameraParam(WORLD_VIEW))).toEqual(WORLD_VIEW)
})

test('an area stands in the middle of what the controls leave free', () => {
  const { center, zoom } = fitPadded([-10, -10, 10, 10], frame)
  expect(zoom).toBeCloseTo(Math.log2(334 / (512 * (20 / 360))))
  expect(center[0]).toBeCloseTo(0)
  // more is covered at the top than at the bottom
  expect(center[1]).toBeGreaterThan(0)
})

test('flights are quick, longer ones take longer', () => {
  expect(flightMs(null, WORLD_VIEW, frame)).toBe(600)
  expect(flightMs(WORLD_VIEW, WORLD_VIEW, frame)).toBe(350)
  expect(flightMs(WORLD_VIEW, { center: [116.4, 39.9], zoom: 5.2 }, frame)).toBe(732)
})

test('home is away when it has left the view or the zoom is another', () => {
  const bounds = [0, 0, 10, 10] as [number, number, number, number]
  expect(homeIsAway([5, 5], bounds, 5, 5)).toBe(false)
  expect(homeIsAway([0.5, 5], bounds, 5, 5)).toBe(true)
  expect(homeIsAway([5, 5], bounds, 2.4, 5)).toBe(true)
})

const index = {
  where: {
    北京: { c: [116.4, 39.9], k: 't', in: '中国' },
    中国: { b: [73, 18, 135, 53], c: [103, 35], in: '中国' },
  },
  areas: ['中国'],
  rivers: [],
} as unknown as MapIndex

test('a city has its pin and the country around it, a country has neither', () => {
  const names = { zh: '北京', py: 'Běijīng', en: 'Beijing' }
  const city = focusFor('北京', index, names)!
  expect(city.focus).toMatchObject({ pin: [116.4, 39.9], within: '中国', area: false })
  expect(focusFor('中国', index, names)!.focus).toMatchObject({ pin: null, within: null, area: true })
  expect(focusFor('constructor', index, names)).toBeNull()

  const chip = pillSize(city.focus, { zh: true, py: true, en: false })
  expect(chip.width).toBeCloseTo(81.04)
  expect(chip.height).toBeCloseTo(46.4)
  const view = { center: [110, 39.9] as [number, number], zoom: 5 }
  const shifted = pillRoom(view, city.focus.pin, chip, true, frame)
  expect(shifted).not.toBe(view)
})
