import { at, circle, line, place, ring, type Svg } from '../kit'
import { bowl, plate, tray } from '../vessels'

/** Cakes, sweet soups and other sweets. */
export const SWEETS = {
  mooncakes: [plate(), place('-22 -20 0, 23 -18 20', mooncake()), at(0, 30, 0, cutMooncake())],
  'egg-tarts': [plate('#a9c4d2'), place('-22 -17 0, 23 -16 20, 0 23 40', eggTart())],
  'pineapple-buns': [plate('#a9c4d2'), place('-20 -16 10, 20 16 30', pineappleBun())],
  'candied-hawthorns': [tray('#f7efe0'), place('0 -27 4, 0 2 -3, 0 30 3', hawthornStick())],
  'glutinous-rice-balls': [
    bowl('#f0dcb0'),
    ring(6, 32, riceBall()),
    '<path d="M-15 0a15 15 0 0 0 30 0Q8-7 0-2T-15 0Z" fill="#241a18"/>' +
      '<path d="M-15 0a15 15 0 0 1 30 0Q8-7 0-2T-15 0Z" fill="#fffdf7" stroke="#cdbb92" stroke-width="1.5"/>',
  ],
} satisfies Record<string, Svg[]>

function riceBall(): Svg {
  return circle(15, '#cdbb92') + circle(13.8, '#fffdf7') + line('M-7-4a8 8 0 0 1 6-5', '#fff', 2.6)
}

function eggTart(): Svg {
  return (
    ring(16, 18, circle(4.5, '#c98a34')) +
    circle(19.5, '#e9b45c') +
    circle(15.5, '#c98a34') +
    circle(14.5, '#ffd02e') +
    line('M-8-4a9 9 0 0 1 7-6', '#fff2b0', 3)
  )
}

function pineappleBun(): Svg {
  return (
    circle(25, '#a8641c') +
    circle(23.5, '#eda93c') +
    line('M-17-13L13 17M-9-19L19 9M-21-3L3 21M17-13L-13 17M9-19L-19 9M21-3L-3 21', '#b8721f', 2.2)
  )
}

function hawthornStick(): Svg {
  return (
    line('M-66 0H70', '#d9b06c', 3) +
    [-50, -30, -10, 10, 30]
      .map((x) =>
        at(
          x,
          0,
          0,
          circle(11.5, '#8c120c') + circle(10.5, '#d8241a') + line('M-5-4q3-3 7-2', '#ffc0b5', 2.6),
        ),
      )
      .join('')
  )
}

function mooncake(): Svg {
  return (
    ring(12, 19, circle(6.4, '#a8601c')) +
    at(0, -2, 0, ring(12, 18, circle(6, '#dd9a43')) + circle(19, '#dd9a43')) +
    at(0, -2, 0, line('M0-16.5a16.5 16.5 0 1 1-.01 0', '#a8601c', 2)) +
    at(0, -2, 0, ring(8, 9, '<path d="M0-6Q5 0 0 5Q-5 0 0-6Z" fill="#a8601c"/>') + circle(2.6, '#a8601c'))
  )
}

/** Half of one, its cut side to the viewer. */
function cutMooncake(): Svg {
  return (
    `<svg x="-26" y="-28" width="52" height="28" viewBox="-26 -26 52 28">${mooncake()}</svg>` +
    '<path d="M-24-2h48v14q0 5-5 5h-38q-5 0-5-5Z" fill="#c07a2c"/>' +
    '<path d="M-20 1h40v10q0 3-3 3h-34q-3 0-3-3Z" fill="#6d3d1a"/>' +
    '<circle cy="7.5" r="6.5" fill="#ffa726"/>'
  )
}
