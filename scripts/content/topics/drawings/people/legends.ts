import { at, circle, line, ring, row, scaled, shape, type Svg } from '../kit'
import {
  bambooBook,
  beard,
  face,
  figure,
  hair,
  hand,
  head,
  INK,
  mirrored,
  moustache,
  ox,
  robe,
  scales,
  SKIN,
  sword,
  topknot,
  womansFace,
} from './figure'

// Figures of history, literature and myth, each known by what they wear and hold.

export const LEGENDS = {
  'Li-Bai': figure(
    '#34558a',
    at(-45, -31, 0, circle(18, '#ffeeb0')),
    robe('#f4f6fa', '#8fb4dc'),
    head(),
    face(),
    topknot(INK, '#5b8fd0'),
    moustache(INK),
    shape('M-5 8Q0 6 5 8Q3 17 0 20Q-3 17-5 8Z', INK),
    shape('M30 70Q28 30 41 12L55 18Q62 40 60 70Z', '#dfe6f0'),
    at(47, 9, 0, hand()),
    shape('M35-10H59Q58 4 47 4Q36 4 35-10Z', '#d9962f', '#8f5b12'),
    '<ellipse cx="47" cy="-10" rx="12" ry="3.5" fill="#7c1f2b" stroke="#8f5b12" stroke-width="1.5"/>',
  ),
  Confucius: figure(
    '#e9dcc0',
    robe('#8a5a3b', '#4e2f1d'),
    head(),
    face('#8d8580'),
    hair('#8d8580'),
    shape('M-17-38L-14-56Q0-62 14-56L17-38Q0-45-17-38Z', '#2f2a3a'),
    line('M-18-38Q0-45 18-38', '#c9a24a', 3),
    beard('#d8d3cc', 40),
    moustache('#b5aea6'),
    bambooBook(),
    at(28, 34, 0, hand()),
  ),
  Laozi: figure(
    '#cfe0cf',
    ox(),
    robe('#6f8fa6', '#f1ede0'),
    head(),
    face('#fff'),
    mirrored(line('M6-21Q16-24 20-10', '#fff', 3.6)),
    mirrored(shape('M25-8Q30-34 15-41Q22-30 20-16Z', '#f4f2ec')),
    at(0, -46, 0, circle(7, '#f4f2ec')),
    line('M-11-47H11', '#8a5a3b', 2.4),
    beard('#fbfaf5', 48),
    moustache('#e4e1d8'),
  ),
  'Qin-Shi-Huang': figure(
    '#e6c9a0',
    robe('#26222b', '#b32a22', '#b32a22'),
    head(),
    mirrored(line('M4-20L15-24', INK, 3)),
    face(),
    hair(),
    beard(INK, 26),
    moustache(INK),
    shape('M-14-42H14V-52H-14Z', '#26222b', '#c9a24a'),
    shape('M-34-52H34V-58H-34Z', '#26222b', '#c9a24a'),
    row(
      [-30, -22, -14, 14, 22, 30].map((x) => [x, -51, 0]),
      line('M0 0V26', '#c9a24a', 1) +
        [5, 12, 19, 26].map((y) => at(0, y, 0, circle(2.3, '#d8342a'))).join(''),
    ),
    row(
      [-5, 5].map((x) => [x, -51, 0]),
      line('M0 0V14', '#c9a24a', 1) + [5, 12].map((y) => at(0, y, 0, circle(2.3, '#d8342a'))).join(''),
    ),
  ),
  'Wu-Zetian': figure(
    '#f3d6d2',
    robe('#c22f2f', '#e8b53c', '#f6c9c0'),
    mirrored(shape('M14-40Q34-46 34-24Q33-6 24-4Q27-20 20-32Z', INK)),
    head(),
    womansFace,
    hair(),
    shape('M0-30Q4-26 0-21Q-4-26 0-30Z', '#c92a3a'),
    shape(
      'M-22-42Q-26-54-18-58L-11-50L-7-61L0-52L7-61L11-50L18-58Q26-54 22-42Q0-51-22-42Z',
      '#f0b92f',
      '#a9740f',
    ),
    at(0, -48, 0, circle(4, '#d8342a')),
    mirrored(
      at(13, -48, 0, circle(2.6, '#2f8f7a')) +
        line('M27-38V-12', '#f0b92f', 1.6) +
        at(27, -22, 0, circle(3, '#d8342a')) +
        at(27, -12, 0, circle(3, '#f0b92f')),
    ),
  ),
  'Zhuge-Liang': figure(
    '#cfdcea',
    robe('#f7f5ee', '#2f3f5e', '#8fa9c4'),
    head(),
    face(),
    hair(),
    shape('M-23-32L-19-58Q0-64 19-58L23-32Q0-42-23-32Z', '#3e5d86', '#263c5a'),
    line('M-8-38L-7-60M8-38L7-60', '#8fb0d3', 2),
    moustache(INK),
    shape('M-6 8Q0 6 6 8Q5 24 0 30Q-5 24-6 8Z', INK),
    at(43, 32, 14, featherFan()),
    at(41, 36, 0, hand()),
  ),
  'Guan-Yu': figure(
    '#f2dfb4',
    at(48, 6, 6, crescentBlade()),
    robe('#2f7d4a', '#e0b43c'),
    head('#c9463a'),
    mirrored(line('M4-13L14-17', INK, 3.2) + line('M4-20L17-27', INK, 3.6)),
    line('M0-10q2 4-1 5', '#8c271e', 1.8),
    hair(),
    shape('M-26-26Q-28-56 0-58Q28-56 26-26Q0-44-26-26Z', '#2f7d4a', '#1c5530'),
    line('M-25-28Q0-45 25-28', '#e0b43c', 4),
    at(0, -41, 0, circle(5, '#d8342a')),
    beard(INK, 56),
    moustache(INK),
    line('M-4 3h8', '#7d1c15', 2.4),
  ),
  'Hua-Mulan': figure(
    '#dbe6cf',
    line('M-2-46Q-34-58-42-28Q-45-10-36 2', INK, 11),
    at(46, 4, 10, sword()),
    shape('M-40 25Q-60 30-64 70H64Q60 30 40 25Z', '#c22f2f'),
    robe('#8b95a3', '#d8a93a', '#c22f2f'),
    mirrored(scales()),
    head(),
    womansFace,
    hair(),
    line('M-24-30Q0-44 24-30', '#d8342a', 5),
    at(0, -50, 0, circle(8, INK)),
    line('M-8-47H8', '#d8342a', 4),
    at(45, 33, 0, hand()),
  ),
  'Sun-Wukong': figure(
    '#cfe3f2',
    mirrored(
      line('M8-44Q20-64 44-58Q56-54 58-42', '#c2452d', 4) + line('M12-46Q22-60 42-56', '#f2c24a', 1.6),
    ),
    robe('#e0762a', '#f7d46a', '#a8672f'),
    line('M-60 46L60-30', '#c0261f', 8),
    line('M-60 46L-49 39M49-23L60-30', '#f0b92f', 10),
    mirrored(
      `<circle cx="26" cy="-14" r="8" fill="#a8672f"/><circle cx="26" cy="-14" r="4.5" fill="${SKIN}"/>`,
    ),
    shape('M-27-16Q-28-47 0-47Q28-47 27-16Q26 8 10 14Q0 18-10 14Q-26 8-27-16Z', '#a8672f'),
    shape('M0-28Q6-36 15-32Q24-26 19-11Q22 8 0 12Q-22 8-19-11Q-24-26-15-32Q-6-36 0-28Z', '#fbdcb4'),
    mirrored(
      '<ellipse cx="9" cy="-15" rx="5" ry="5.5" fill="#f7c62f"/>' +
        `<circle cx="8.5" cy="-15" r="2.8" fill="${INK}"/>` +
        line('M4-23L14-26', '#7c4516', 2.6),
    ),
    mirrored('<ellipse cx="2.5" cy="-5" rx="1.3" ry="1.7" fill="#7c4516"/>'),
    line('M-9 1Q0 9 9 1', '#a5382a', 2.4),
    line('M-26-30Q0-42 26-30', '#f0b92f', 5.5),
    line('M0-37Q-7-38-6-44M0-37Q7-38 6-44', '#f0b92f', 3.4),
    at(-35, 31, 0, circle(8, '#a8672f')),
  ),
  'Zhu-Bajie': figure(
    '#d9ead0',
    at(46, 0, 0, rake()),
    robe('#3a3f55', '#c9a24a', '#f6b9b0'),
    shape('M-26-16Q-27-44 0-44Q27-44 26-16Q26 14 0 15Q-26 14-26-16Z', '#f6b9b0'),
    mirrored(shape('M15-38Q34-50 44-30Q44-12 34-4Q28-22 18-28Z', '#f0a298', '#cf7d74')),
    mirrored(
      `<ellipse cx="11" cy="-18" rx="2.8" ry="3.4" fill="${INK}"/>` + line('M7-26q5-3 9 0', '#9c5249', 2.4),
    ),
    '<ellipse cy="-5" rx="12" ry="8.5" fill="#ea8f86" stroke="#cf7d74" stroke-width="1.5"/>',
    mirrored('<ellipse cx="4.5" cy="-5" rx="2.2" ry="3.2" fill="#a04c45"/>'),
    line('M-8 8Q0 12 8 8', '#a04c45', 2.4),
    shape('M-20-36Q-18-58 0-58Q18-58 20-36Q0-46-20-36Z', '#3a3f55'),
    line('M-20-37Q0-47 20-37', '#c9a24a', 4),
    at(46, 34, 0, circle(7.5, '#f6b9b0')),
  ),
  "Chang'e": figure(
    '#2f3f73',
    at(0, -13, 0, circle(49, '#ffeeb0')),
    robe('#f2b8cb', '#fff', '#d9e8f6'),
    mirrored(line('M6-48Q10-62 20-57Q28-50 18-42', INK, 6)),
    head(),
    womansFace,
    hair(),
    shape('M0-29Q3-26 0-22Q-3-26 0-29Z', '#c92a3a'),
    at(0, -46, 0, ring(6, 4.5, circle(3.2, '#f58bab')) + circle(2.6, '#f0b92f')),
    at(34, 33, 0, rabbit()),
    at(22, 46, 0, hand()),
  ),
  Nezha: figure(
    '#fbe0cd',
    line('M-50 52L50-48', '#8a5a3b', 4),
    shape('M44-42Q40-54 58-57Q55-39 44-42Z', '#c9d1da', '#7b8792'),
    at(46, -41, 0, shape('M-4-2Q-10-8-6-14Q0-10 0-4Q8-2 8 5Q0 8-4-2Z', '#f0531f')),
    line('M-36 36Q-66 22-52 2Q-42-14-58-26M36 36Q68 34 58 12Q52 2 62-8', '#e0341f', 7),
    robe('#f7f2e6', '#e0452f', '#f2b8cb'),
    mirrored(at(21, -44, 0, circle(11, INK)) + line('M13-38L22-34', '#e0341f', 5)),
    head(),
    face(),
    hair(),
    shape('M-9-36Q0-26 9-36Z', INK),
    at(0, -25, 0, circle(2.6, '#e0341f')),
    '<ellipse cy="34" rx="26" ry="9" fill="none" stroke="#a9740f" stroke-width="7"/>',
    '<ellipse cy="34" rx="26" ry="9" fill="none" stroke="#f0b92f" stroke-width="4.5"/>',
  ),
} satisfies Record<string, Svg[]>

function featherFan(): Svg {
  return (
    row(
      [-54, -36, -18, 0, 18, 36, 54].map((turn) => [0, 0, turn]),
      shape('M-2-8Q-9-28 0-42Q9-28 2-8Z', '#fff', '#9fb0c2') + line('M0-10V-34', '#9fb0c2', 1.4),
    ) +
    line('M0-8V16', '#8a5a3b', 5) +
    at(0, -8, 0, circle(6, '#c9a24a'))
  )
}

function crescentBlade(): Svg {
  return (
    line('M0-14V70', '#7d2418', 5) +
    shape('M-5-14Q-8-34 4-58Q18-46 14-26Q12-16 5-12Z', '#dfe5ea', '#7b8792') +
    shape('M-8-18H7V-10H-8Z', '#e0b43c', '#8f6a12') +
    line('M-6-12q-6 6-3 14', '#d8342a', 4)
  )
}

/** With nine teeth. */
function rake(): Svg {
  return (
    line('M0-38V70', '#8a5a3b', 5) +
    line('M-18-40H18', '#7b8792', 7) +
    row(
      Array.from({ length: 9 }, (_, index) => [index * 4.5 - 18, -37, 0]),
      shape('M-1.6 0H1.6L0 13Z', '#9aa5b0'),
    )
  )
}

function rabbit(): Svg {
  return scaled(
    0.95,
    mirrored(shape('M2-8Q2-28 8-28Q13-24 7-7Z', '#fff', '#b9aec0')) +
      '<ellipse cy="12" rx="15" ry="12" fill="#fff" stroke="#b9aec0" stroke-width="1.5"/>' +
      '<circle r="11" fill="#fff" stroke="#b9aec0" stroke-width="1.5"/>' +
      mirrored('<circle cx="4.5" cy="-1" r="1.8" fill="#d8342a"/>') +
      shape('M-1.5 3H1.5L0 5Z', '#f58bab'),
  )
}
