import { at, circle, line, scatter, type Svg } from '../kit'
import { plate } from '../vessels'

/** What one drinks. */
export const DRINKS = {
  'milk-tea': [
    plate('#e4ddce'),
    '<rect x="32" y="-7" width="25" height="14" rx="7" fill="#fdfcf9" stroke="#b9b0a0" stroke-width="2"/>',
    circle(42, '#b9b0a0'),
    circle(40.5, '#fdfcf9'),
    circle(36, '#d59c68'),
    scatter(9, { x: -12, y: -12, within: 16, apart: 6 }, circle(3, '#efd0aa')),
    line('M6 10Q14 34 10 48', '#fff', 2),
    '<rect x="0" y="44" width="20" height="18" rx="2" fill="#d8342a"/>',
    at(10, 53, -40, '<path d="M-7 0Q0-7 7 0Q0 7-7 0Z" fill="#fff"/>'),
  ],
  'bubble-tea': [
    '<ellipse cx="1" cy="4" rx="54" ry="53" fill="#000" opacity=".14"/>',
    circle(54, '#fff'),
    circle(48, '#d6a274'),
    scatter(17, { within: 40, apart: 14 }, circle(6.5, '#2f1a12') + line('M-3-2q1-2 3-2', '#a98672', 1.8)),
    line('M8-6L46-50', '#e8487a', 13),
    line('M5-9L41-51', '#f58bab', 3),
    at(8, -6, 0, circle(6.5, '#a82450')),
  ],
} satisfies Record<string, Svg[]>
