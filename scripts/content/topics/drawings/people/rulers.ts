import { at, circle, line, ring, row, scaled, shape, type Svg } from '../kit'
import {
  beard,
  face,
  figure,
  flower,
  goatee,
  hair,
  hand,
  head,
  helmet,
  INK,
  mirrored,
  moustache,
  officialsHat,
  qingHat,
  robe,
  scales,
  spear,
  sword,
  womansFace,
} from './figure'

// Emperors, generals and the ladies of their courts.

const braids = mirrored(line('M25-16Q33-6 28 6Q24 12 28 16', INK, 5.5))
const courtBeads = ring(18, 24, circle(3.4, '#c8452e'))

export const RULERS = {
  'Genghis-Khan': figure(
    '#bcd9b0',
    braids,
    robe('#3f6fa3', '#e0b43c', '#f1e3c8'),
    head('#eebc8c'),
    face(),
    hair(),
    moustache(INK),
    goatee(INK, 30),
    shape('M-20-42Q-12-62 0-68Q12-62 20-42Q0-50-20-42Z', '#cf3a2a', '#8f1b12'),
    shape('M-32-24Q-36-42-22-45Q0-52 22-45Q36-42 32-24Q0-40-32-24Z', '#8a5a3b', '#5f3a22'),
  ),
  'Kublai-Khan': figure(
    '#d9b98a',
    braids,
    robe('#fbf8ef', '#d9cfb8', '#f1e3c8'),
    head('#f1c596'),
    face(),
    hair(),
    moustache(INK),
    beard(INK, 25),
    shape('M-29-24Q-34-56 0-62Q34-56 29-24Q0-42-29-24Z', '#fffdf6', '#b9ae95'),
    line('M-27-28Q0-45 27-28', '#d9cfb8', 3),
  ),
  'Zheng-He': figure(
    '#9fd0e2',
    at(-48, 12, 0, junk()),
    robe('#c8322a', '#e0b43c'),
    head(),
    face(),
    hair(),
    officialsHat(
      '<ellipse cx="33" cy="-37" rx="13" ry="5" fill="#2f2b3a" stroke="#67617c" stroke-width="1.5"/>',
    ),
    at(42, 26, 0, compass()),
    at(42, 44, 0, hand()),
  ),
  'Yue-Fei': figure(
    '#dbe6cf',
    at(48, 0, 0, spear()),
    robe('#e9edf0', '#d8a93a', '#c22f2f'),
    mirrored(scales()),
    head(),
    face(),
    hair(),
    moustache(INK),
    goatee(INK),
    helmet('#eef2f5', '#d8a93a', '#d8342a'),
    at(48, 34, 0, hand()),
  ),
  'Cao-Cao': figure(
    '#e3c6c0',
    at(47, 4, 8, sword()),
    robe('#3a2430', '#c9a24a', '#b32a22'),
    head('#fbf7ef'),
    mirrored(line('M4-13L15-15', INK, 3) + line('M4-19L17-26', INK, 3.2)),
    line('M0-10q2 4-1 5', '#b9a78f', 1.8),
    hair(),
    beard(INK, 44),
    moustache(INK),
    shape('M-16-40V-58H16V-40Q0-47-16-40Z', '#3a2430', '#c9a24a'),
    line('M-25-52H25', '#c9a24a', 3.4),
    at(46, 34, 0, hand('#fbf7ef')),
  ),
  'Zhang-Fei': figure(
    '#f3d3a4',
    at(48, 0, 0, snakeSpear()),
    robe('#27344f', '#8fa9c4', '#27344f'),
    head('#e3a877'),
    mirrored(
      `<circle cx="10" cy="-14" r="6" fill="#fff"/><circle cx="9.5" cy="-14" r="3" fill="${INK}"/>` +
        line('M3-23L17-28', INK, 4.4),
    ),
    hair(),
    shape(
      'M-23-8L-31 2L-25 4L-32 14L-22 14L-25 25L-14 21L-11 32L-2 24L2 24L11 32L14 21L25 25L22 14L32 14L25 4L31 2L23-8Q16 2 0 2Q-16 2-23-8Z',
      INK,
    ),
    line('M-6 7Q0 10 6 7', '#c9574a', 3),
    shape('M-25-29Q-20-58 0-58Q20-58 25-29Q0-44-25-29Z', '#27344f', '#8fa9c4'),
    at(48, 34, 0, hand('#e3a877')),
  ),
  'Emperor-Taizong-of-Tang': figure(
    '#e9c6b4',
    robe('#f0c03a', '#f0c03a', '#fff3c9'),
    at(0, 50, 0, circle(15, '#d8912a') + line('M-8 3Q-6-8 2-5Q9-2 2 3Q-3 8 8 8', '#fff3c9', 3)),
    head(),
    face(),
    hair(),
    mirrored(line('M1-1Q8-1 13 1Q18 2 18-4', INK, 2.8)),
    beard(INK, 24),
    mirrored(line('M18-30Q34-26 38-12', '#2f2b3a', 5)),
    shape('M-25-27Q-26-46-15-46Q-13-62 0-60Q13-62 15-46Q26-46 25-27Q0-43-25-27Z', '#2f2b3a', '#67617c'),
  ),
  'Yang-Guifei': figure(
    '#cfe3c0',
    shape('M-22-38Q-30-66 0-68Q30-66 22-38Z', INK),
    robe('#f08f9c', '#f7d46a', '#fbe3dc'),
    head('#fbdcc0'),
    womansFace,
    hair(),
    shape('M0-30Q4-26 0-21Q-4-26 0-30Z', '#c92a3a'),
    at(-14, -54, 0, scaled(1.7, flower('#e8365a'))),
    mirrored(line('M22-44L38-50M38-50V-40', '#f0b92f', 2.6)),
    at(40, 30, 0, lychees()),
    at(40, 48, 0, hand('#fbdcc0')),
  ),
  'Kangxi-Emperor': figure(
    '#c9d9e8',
    robe('#f0b92f', '#2f5fa3', '#2f5fa3'),
    at(0, 24, 0, courtBeads),
    head(),
    face(),
    moustache(INK),
    goatee(INK, 20),
    qingHat,
  ),
  'Empress-Dowager-Cixi': figure(
    '#d6e3ea',
    shape('M-9-44H9V-58H-9Z', INK),
    robe('#2f6fa8', '#f0b92f', '#f7d9e2'),
    at(0, 24, 0, courtBeads),
    head(),
    womansFace,
    hair(),
    shape('M-46-70Q0-60 46-70L42-46Q0-52-42-46Z', INK, '#5d566b'),
    at(0, -57, 0, scaled(1.7, flower('#e8365a'))),
    mirrored(
      at(33, -58, 0, flower('#f6b8cb')) +
        line('M42-50V-22', '#d8342a', 3) +
        at(42, -20, 0, circle(3.4, '#f0b92f')),
    ),
  ),
  Puyi: figure(
    '#e7d3d9',
    robe('#f0b92f', '#c8322a', '#c8322a'),
    head(),
    face(),
    mirrored(
      '<circle cx="10" cy="-13" r="8.5" fill="#fff" fill-opacity=".35" stroke="#33261f" stroke-width="2.4"/>',
    ),
    line('M-2-14H2', INK, 2.4),
    qingHat,
  ),
  'Bao-Zheng': figure(
    '#ccd8e6',
    robe('#2b2738', '#c9a24a'),
    head('#474a57'),
    mirrored(
      `<ellipse cx="9" cy="-13" rx="4" ry="4" fill="#fff"/><circle cx="9" cy="-13" r="2.3" fill="${INK}"/>` +
        line('M3-20L16-23', '#1f1d26', 3.6),
    ),
    line('M-5 2H5', '#a5483a', 2.6),
    hair(),
    beard('#1f1d26', 42),
    moustache('#1f1d26'),
    officialsHat(line('M22-35H66', '#2f2b3a', 5)),
    shape('M-3-33Q5-31 4-25Q2-20-4-21Q3-26-3-33Z', '#ffe9a8'),
  ),
  'Wang-Zhaojun': figure(
    '#d9e6f0',
    shape('M-33 28Q-44-60 0-64Q44-60 33 28Z', '#cf2a33'),
    robe('#cf2a33', '#fff', '#fbe3dc'),
    head('#fbdcc0'),
    womansFace,
    hair(),
    row(
      [-80, -60, -40, -20, 0, 20, 40, 60, 80].map((turn) => [
        31 * Math.sin((turn * Math.PI) / 180),
        -18 - 33 * Math.cos((turn * Math.PI) / 180),
        0,
      ]),
      circle(7.5, '#fff'),
    ),
    at(28, 42, 28, pipa()),
    at(18, 54, 0, hand('#fbdcc0')),
  ),
} satisfies Record<string, Svg[]>

function junk(): Svg {
  return (
    line('M-2-42V16M14-26V16', '#6b4226', 3) +
    shape('M-4-40Q-26-22-22 8H-4Z', '#e2562f', '#9c3116') +
    shape('M12-26Q-2-12 0 8H12Z', '#e2562f', '#9c3116') +
    shape('M-30 12H26L18 28H-20Z', '#8a5a3b', '#5f3a22')
  )
}

function compass(): Svg {
  return (
    circle(14, '#c9a24a') +
    circle(11, '#fffaf0') +
    shape('M0-9L3 0H-3Z', '#d8342a') +
    shape('M0 9L3 0H-3Z', INK)
  )
}

/** Its blade winds like a snake. */
function snakeSpear(): Svg {
  return line('M0-20V74', '#8a4a2b', 5) + line('M0-20Q-9-28 0-36Q9-44 0-52Q-7-58 0-66', '#aeb8c2', 6.5)
}

function lychees(): Svg {
  return (
    line('M0-18L-8-4M0-18L8-4M0-18V8', '#6b8f3a', 2.4) +
    row(
      [
        [-9, 0, 0],
        [9, 0, 0],
        [0, 11, 0],
      ],
      circle(9, '#d8342a') + circle(5, '#e86a5a'),
    )
  )
}

/** A lute, played upright. */
function pipa(): Svg {
  return (
    line('M0-44V-10', '#5f3a22', 6) +
    line('M-7-40H7M-7-34H7', '#f1e3c8', 2) +
    shape('M0-24Q18 4 15 18Q8 28 0 28Q-8 28-15 18Q-18 4 0-24Z', '#c98a45', '#7d4f22') +
    line('M-3-20V20M3-20V20', '#f7ecd2', 1.2)
  )
}
