import * as food from '../foods'
import { at, circle, line, place, row, scatter, type Svg } from '../kit'
import { plate, saucer, tray } from '../vessels'

/** Rice, porridge and what is wrapped in rice. */
export const RICE = {
  'fried-rice': [
    plate(),
    circle(46, '#e8cb83'),
    scatter(170, { within: 44, apart: 5.4 }, food.crumb('#fffaea', 3.4), food.crumb('#f8e7b4', 3.4)),
    scatter(13, { within: 38, apart: 15 }, circle(3.8, '#5ea63b')),
    scatter(9, { within: 37, apart: 17 }, food.cube('#ee8577', '#c4594b', 3.8)),
    scatter(9, { within: 36, apart: 18 }, '<path d="M-8 1q6-9 16-1q-5 7-16 1Z" fill="#f6c22e"/>'),
    scatter(4, { within: 29, apart: 28 }, food.shrimp),
  ],
  'rice-dumplings': [
    plate(),
    place('-20 -20 -30, 22 -18 30', riceDumpling()),
    at(0, 24, 0, openRiceDumpling()),
  ],
  sushi: [
    tray('#2f2a2c'),
    row(
      [-52, -26, 0].map((x) => [x, -22, 0]),
      sushi('#f58a5c', '#fcc4a8'),
      sushi('#e2474b', '#f59a9a'),
      sushi('#f8cb3c', '#fdeaa0'),
    ),
    row(
      [-52, -26, 0].map((x) => [x, 25, 0]),
      circle(12, '#1f2f26') + circle(9.5, '#fffdf6') + circle(4, '#f58a5c'),
      circle(12, '#1f2f26') + circle(9.5, '#fffdf6') + circle(4, '#7cbb4b'),
    ),
    at(44, -18, 0, saucer('#3b1a10', 17)),
    at(36, 25, 0, circle(8, '#9ccb63')),
    place('54 22 0, 59 27 30', '<ellipse rx="8" ry="5" fill="#f9c9c0" stroke="#e39a90"/>'),
  ],
} satisfies Record<string, Svg[]>

function sushi(fish: string, light: string): Svg {
  return (
    '<rect x="-10" y="-19" width="20" height="40" rx="8" fill="#fffdf6"/>' +
    `<rect x="-10.5" y="-19" width="21" height="34" rx="8" fill="${fish}"/>` +
    line('M-6-10L6-4M-6-1L6 5', light, 2.6)
  )
}

function riceDumpling(): Svg {
  return (
    '<path d="M0-26Q4-26 6-22L26 12Q28 17 22 18L-22 18Q-28 17-26 12L-6-22Q-4-26 0-26Z" fill="#4c7f35" stroke="#345c22" stroke-width="1.5"/>' +
    '<path d="M0-24L8 17M-4-18L-14 17M4-18L21 15" stroke="#7fae57" stroke-width="1.6"/>' +
    line('M-17-1Q0 6 17-1M-10-13Q0-8 10-13M-5 18Q4 0 0-24', '#e9d6a4', 2.6)
  )
}

function openRiceDumpling(): Svg {
  return (
    '<path d="M-40 14Q-24-4 0-2Q24-4 40 14Q20 24 0 20Q-20 24-40 14Z" fill="#6b9c48" stroke="#345c22" stroke-width="1.5"/>' +
    line('M-34 13Q0 2 34 13M-28 17Q0 9 28 17', '#8dba63', 1.6) +
    '<path d="M0-20Q4-20 6-16L21 10Q22 15 17 15H-17Q-22 15-21 10L-6-16Q-4-20 0-20Z" fill="#fff8e6" stroke="#d8c595" stroke-width="1.5"/>' +
    scatter(20, { y: 4, within: 12, apart: 4 }, food.crumb('#eadbb2', 1.6)) +
    '<ellipse cy="2" rx="6" ry="4.5" fill="#7b2113"/>'
  )
}
