import { at, circle, line, ring, row, shape, type Svg } from '../kit'
import {
  bambooBook,
  beard,
  brush,
  face,
  figure,
  goatee,
  hair,
  hand,
  head,
  helmet,
  INK,
  longHair,
  mirrored,
  moustache,
  officialsHat,
  robe,
  scales,
  topknot,
  womansFace,
} from './figure'

// Poets, thinkers, healers and inventors of old China.

const GREY = '#a39c96'

export const SCHOLARS = {
  'Du-Fu': figure(
    '#cbd9c2',
    at(-46, 2, 0, thatchedHut()),
    robe('#7f8a74', '#4c5546', '#efe9da'),
    head(),
    face('#8d8580'),
    hair(GREY),
    beard('#d5cfc8', 30),
    moustache('#b5aea6'),
    shape('M-25-27Q-29-52-4-54Q20-66 27-50Q31-40 25-27Q0-43-25-27Z', '#3b3a45', '#67617c'),
    at(47, 16, 12, brush()),
    at(46, 24, 0, hand()),
  ),
  'Su-Shi': figure(
    '#dcebcf',
    at(-50, 0, 0, bamboo()),
    at(53, 4, 0, bamboo()),
    robe('#e9dfc8', '#6b7f62', '#fff'),
    head(),
    face(),
    hair(),
    moustache(INK),
    beard(INK, 32),
    shape('M-19-36V-68H19V-36Q0-46-19-36Z', '#2f2b3a', '#67617c'),
    shape('M-26-30L-27-56L-9-50L0-54L9-50L27-56L26-30Q0-46-26-30Z', '#413c50', '#7d7795'),
  ),
  'Li-Qingzhao': figure(
    '#e3d6ec',
    shape('M-16-44Q-26-66-2-64Q24-68 16-44Z', INK),
    robe('#8fb9a5', '#fff', '#f6efe0'),
    head('#fbdcc0'),
    womansFace,
    hair(),
    line('M-24-58L20-50', '#c9a24a', 3),
    at(-45, 12, 0, chrysanthemums()),
    at(44, 14, 10, brush()),
    at(43, 24, 0, hand('#fbdcc0')),
  ),
  'Qu-Yuan': figure(
    '#a9cfd9',
    row(
      [-4, 16, 36].map((y) => [0, y, 0]),
      line('M-74 0q12-8 24 0t24 0t24 0t24 0t24 0t24 0', '#e4f3f6', 3),
    ),
    robe('#4f6f8f', '#e8dcc0'),
    head(),
    mirrored(line('M4-22L14-19', INK, 2.4)),
    face(),
    hair(),
    moustache(INK),
    beard(INK, 46),
    shape('M-13-42L-17-76H17L13-42Q0-49-13-42Z', '#33384a', '#c9a24a'),
    line('M-15-46L-24-10M15-46L24-10', '#c9a24a', 1.8),
    at(42, 34, 0, zongzi()),
    at(42, 50, 0, hand()),
  ),
  Zhuangzi: figure(
    '#f3e3bd',
    longHair(),
    robe('#8a9f7a', '#e8dcc0'),
    head(),
    face(),
    topknot(INK, '#8a5a3b'),
    moustache(INK),
    goatee(INK, 30),
    at(45, -28, 20, butterfly()),
    at(-47, 6, -24, `<g transform="scale(.65)">${butterfly()}</g>`),
  ),
  'Sun-Tzu': figure(
    '#e2c9b4',
    robe('#5b4a3f', '#c22f2f', '#c22f2f'),
    mirrored(scales()),
    head(),
    face(),
    hair(),
    moustache(INK),
    beard(INK, 28),
    helmet('#8a6a4a', '#c9a24a', '#c22f2f'),
    bambooBook(),
    at(28, 34, 0, hand()),
  ),
  'Cai-Lun': figure(
    '#c9dfe3',
    robe('#6f8fa6', '#e0b43c'),
    head(),
    face(),
    hair(),
    officialsHat(''),
    shape('M-46 24L44 20L50 66L-50 70Z', '#fffdf2', '#cfc4a4'),
    line('M-36 34L34 31M-37 44L36 41M-38 54L37 51', '#e6dcc0', 2),
    at(-46, 36, 0, hand()),
    at(46, 34, 0, hand()),
  ),
  'Li-Shizhen': figure(
    '#d3e6c3',
    robe('#9a7b56', '#e8dcc0'),
    head(),
    face('#a39c96'),
    hair('#d5cfc8'),
    beard('#f4f1ea', 40),
    moustache('#d5cfc8'),
    shape('M-25-28Q-26-54 0-56Q26-54 25-28Q0-43-25-28Z', '#4f7a52', '#365a3a'),
    at(42, 26, 0, herbs()),
    at(42, 42, 0, hand()),
  ),
  'Wang-Xizhi': figure(
    '#cfe3ee',
    robe('#f7f5ee', '#5b6f8a', '#8fa9c4'),
    head(),
    face(),
    topknot(INK, '#5b6f8a'),
    moustache(INK),
    goatee(INK, 26),
    at(-44, 26, 0, goose()),
    at(46, 12, 10, brush()),
    at(45, 22, 0, hand()),
  ),
} satisfies Record<string, Svg[]>

function thatchedHut(): Svg {
  return (
    shape('M-17 0H17V26H-17Z', '#d9b98a', '#8a6a45') +
    shape('M-5 8H6V26H-5Z', '#6b4a2f') +
    shape('M-27 2L-10-20H10L27 2Z', '#c99a45', '#8a6a30')
  )
}

function bamboo(): Svg {
  return (
    line('M0-64V70', '#6fa64a', 6) +
    line('M-4-40H4M-4-8H4M-4 24H4', '#3f7a2d', 2.4) +
    row(
      [
        [4, -40, 60],
        [-4, -8, -60],
        [4, 24, 70],
        [-4, -44, -40],
      ],
      shape('M0 0Q-6-12 0-24Q6-12 0 0Z', '#4f9138'),
    )
  )
}

function chrysanthemums(): Svg {
  return (
    line('M0 0L-6 40M12-14L0 40', '#5f8f3f', 3) +
    row(
      [
        [0, 0, 0],
        [13, -18, 0],
        [-13, -19, 0],
      ],
      ring(10, 7, '<ellipse rx="2.6" ry="5.5" fill="#f4b51f"/>') + circle(4.5, '#c9791a'),
    )
  )
}

/** Rice in leaves, thrown into the river for him. */
function zongzi(): Svg {
  return (
    shape('M0-22Q8-14 22 12Q0 20-22 12Q-8-14 0-22Z', '#4f8a3c', '#2f5f24') +
    line('M0-20L-6 15M0-20L9 14', '#7fb45f', 2) +
    line('M-15 0L17 2M-11-6L13 8', '#f3e2b5', 2.4)
  )
}

function butterfly(): Svg {
  return (
    mirrored(
      shape('M1-2Q8-28 26-22Q30-4 2 2Z', '#f08a2c', '#7c3d12') +
        shape('M1 2Q22 2 18 18Q8 24 1 4Z', '#f7c62f', '#7c3d12') +
        line('M0-9Q3-18 8-20', '#3b2a20', 1.6) +
        at(17, -13, 0, circle(3.2, '#fff')),
    ) + '<ellipse rx="2.6" ry="10" fill="#3b2a20"/>'
  )
}

function herbs(): Svg {
  return row(
    [
      [-10, 8, -30],
      [10, 8, 30],
      [0, 6, 0],
    ],
    line('M0 8V-26', '#4f8a3c', 3) +
      [-4, -14, -24].map((y) => at(0, y, 0, mirrored(shape('M0 0Q4-9 13-8Q10 1 0 0Z', '#63a547')))).join(''),
  )
}

function goose(): Svg {
  return (
    shape('M-20 20Q-24 46 8 46Q28 44 26 20Q6 30-4 16Z', '#fff', '#a9b4bf') +
    line('M-12 26Q-18 4-8-14', '#a9b4bf', 14) +
    line('M-12 26Q-18 4-8-14', '#fff', 11.5) +
    at(-6, -18, 0, circle(8.5, '#fff')) +
    shape('M-13-20L-26-13L-13-11Z', '#f08a1c') +
    at(-14, -23, 0, circle(3.5, '#f08a1c')) +
    at(-7, -20, 0, circle(1.8, INK))
  )
}
