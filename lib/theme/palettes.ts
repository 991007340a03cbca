type Rgb = [red: number, green: number, blue: number]

const sharedBases = {
  violet: [124, 58, 237],
  emerald: [5, 150, 105],
  sky: [8, 145, 178],
  amberDeep: [217, 119, 6],
  kangxi: [194, 65, 12],
} satisfies Record<string, Rgb>

const darkBases = {
  ...sharedBases,
  accent: [249, 115, 22],
  accentLight: [251, 146, 60],
  danger: [239, 68, 68],
  success: [34, 197, 94],
  warning: [245, 158, 11],
  amber: [245, 158, 11],
  pink: [236, 72, 153],
  neutral: [148, 156, 170],
  gray: [107, 114, 128],
  ink: [255, 255, 255],
  bg: [12, 15, 21],
} satisfies Record<string, Rgb>

const lightBases: Record<TintName, Rgb> = {
  ...sharedBases,
  accent: [234, 88, 12],
  accentLight: [249, 115, 22],
  danger: [220, 38, 38],
  success: [22, 163, 74],
  warning: [217, 119, 6],
  amber: [217, 119, 6],
  pink: [219, 39, 119],
  neutral: [120, 113, 108],
  gray: [107, 114, 128],
  ink: [28, 25, 23],
  bg: [249, 246, 240],
}

export type TintName = keyof typeof darkBases

const rgba = ([red, green, blue]: Rgb, alpha: number) =>
  `rgba(${red}, ${green}, ${blue}, ${Math.round(alpha * 1000) / 1000})`

/** The same wash weighs more on paper than on a dark ground, so the light palette thins it. */
function thinnedForPaper(name: TintName, alpha: number): number {
  if (name === 'ink' || name === 'bg') return alpha
  return alpha <= 0.2 ? alpha * 0.5 : alpha * 0.85
}

// `bg`, `card`, `sheet` and `accent` stay six-digit colours: their users append digits of opacity.
const dark = {
  scheme: 'dark' as 'dark' | 'light',
  barStyle: 'light' as 'dark' | 'light',

  bg: '#0c0f15',
  card: '#161b24',
  cardBorder: '#272e3a',
  divider: '#222934',
  sheet: '#161b24',
  inputBg: '#10141b',
  inputBorder: '#323b49',
  railBg: '#11151c',
  codeBg: '#080a0e',
  avatarBg: '#232a36',

  text: '#f3f4f6',
  textSoft: '#dcdfe5',
  textSecondary: '#b6bcc8',
  textMuted: '#8f98a8',
  textFaint: '#7b8596',
  inlineWord: '#fdba74',
  textNeutral: '#a3abb9',
  onFill: '#ffffff',

  accent: '#f97316',
  accentText: '#fb923c',
  accentLight: '#fdba74',
  accentDim: 'rgba(249, 115, 22, 0.16)',
  success: '#4ade80',
  successLight: '#86efac',
  successDeep: '#16a34a',
  danger: '#f87171',
  dangerLight: '#fca5a5',
  dangerPale: '#fecaca',
  warning: '#fbbf24',
  warningPale: '#fde68a',
  warningDeep: '#d97706',
  info: '#818cf8',

  iconDisabled: '#4a5364',
  controlDisabled: '#2b323e',
  switchTrackOff: '#39424f',
  switchThumbOff: '#c6cbd4',
  ripple: 'rgba(255, 255, 255, 0.12)',

  typeBadge: '#2c3543',
  vulgarBg: 'rgba(239, 68, 68, 0.2)',
  vulgarText: '#fca5a5',
  freqBg: '#232b37',
  freqText: '#a9b1bf',
  freqBgShared: 'transparent',
  freqBorderShared: '#39424f',
  category: {
    violet: '#c4b5fd',
    emerald: '#6ee7b7',
    pink: '#f9a8d4',
    sky: '#7dd3fc',
    amber: '#fcd34d',
    kangxi: '#fdba74',
  },

  strokeOutline: '#3a4454',
  gridLine: '#ffffff',
  ringTrack: '#272e3a',
  padStrokes: ['#f97316', '#38bdf8', '#a3e635', '#f472b6', '#facc15', '#a78bfa', '#2dd4bf'],
  confetti: ['#f97316', '#facc15', '#4ade80', '#38bdf8', '#a78bfa', '#f472b6'],
  chartNeutral: '#475063',

  tooltipBg: '#f3f4f6',
  tooltipText: '#1c1917',
  tooltipAccent: '#c2410c',
  wordHighlight: 'rgba(249, 115, 22, 0.28)',
  sheetShadow: 'rgba(0, 0, 0, 0.5)',
  stack: { shadow: '0px 4px 16px rgba(0, 0, 0, 0.45)' },
  photoUi: {
    backdrop: '#000000',
    button: 'rgba(17, 24, 39, 0.9)',
    buttonBorder: '#374151',
    icon: '#f3f4f6',
    caption: 'rgba(3, 7, 18, 0.82)',
    captionText: '#9ca3af',
    captionMuted: '#7d8798',
    captionAccent: '#fb923c',
    captionWarn: '#fbbf24',
    toast: 'rgba(3, 7, 18, 0.9)',
    toastText: '#f3f4f6',
    pill: 'rgba(17, 24, 39, 0.78)',
    veil: 'rgba(0, 0, 0, 0.5)',
    coachTip: '#f3f4f6',
    coachTipFill: 'rgba(243, 244, 246, 0.25)',
    shadow: null as string | null,
    bar: 'rgba(3, 7, 18, 0.88)',
    barButton: 'rgba(55, 65, 81, 0.7)',
  },
  tint: (name: TintName, alpha: number): string => rgba(darkBases[name], alpha),
}

export type Palette = typeof dark

const light: Palette = {
  scheme: 'light',
  barStyle: 'dark',

  bg: '#f9f6f0',
  card: '#fffdf9',
  cardBorder: '#e6dfd3',
  divider: '#ece6db',
  sheet: '#fffdf9',
  inputBg: '#ffffff',
  inputBorder: '#d8d0c2',
  railBg: '#f4efe6',
  codeBg: '#f1ece2',
  avatarBg: '#ece5d9',

  text: '#1c1917',
  textSoft: '#35302b',
  textSecondary: '#57504a',
  textMuted: '#6f675f',
  textFaint: '#766e66',
  inlineWord: '#b4400b',
  textNeutral: '#6b635b',
  onFill: '#ffffff',

  accent: '#ea580c',
  accentText: '#b43c0b',
  accentLight: '#f97316',
  accentDim: 'rgba(234, 88, 12, 0.1)',
  success: '#127036',
  successLight: '#14783a',
  successDeep: '#166534',
  danger: '#c41f1f',
  dangerLight: '#ef4444',
  dangerPale: '#b91c1c',
  warning: '#ad4f08',
  warningPale: '#d97706',
  warningDeep: '#92400e',
  info: '#4f46e5',

  iconDisabled: '#c2baae',
  controlDisabled: '#e6dfd3',
  switchTrackOff: '#d8d0c2',
  switchThumbOff: '#ffffff',
  ripple: 'rgba(28, 25, 23, 0.08)',

  typeBadge: '#766e66',
  vulgarBg: 'rgba(220, 38, 38, 0.1)',
  vulgarText: '#b91c1c',
  freqBg: '#f0eadf',
  freqText: '#6b635b',
  freqBgShared: 'transparent',
  freqBorderShared: '#d8d0c2',
  category: {
    violet: '#6d28d9',
    emerald: '#047857',
    pink: '#be185d',
    sky: '#0e728e',
    amber: '#a94f0a',
    kangxi: '#b63e0d',
  },

  strokeOutline: '#d5cdc0',
  gridLine: '#1c1917',
  ringTrack: '#e6dfd3',
  padStrokes: ['#ea580c', '#0284c7', '#4d7c0f', '#db2777', '#b45309', '#7c3aed', '#0f766e'],
  confetti: ['#ea580c', '#eab308', '#16a34a', '#0284c7', '#7c3aed', '#db2777'],
  chartNeutral: '#cfc6b8',

  tooltipBg: '#1c1917',
  tooltipText: '#f9f6f0',
  tooltipAccent: '#fdba74',
  wordHighlight: 'rgba(234, 88, 12, 0.18)',
  sheetShadow: 'rgba(61, 52, 40, 0.16)',
  stack: { shadow: '0px 4px 14px rgba(61, 52, 40, 0.14)' },
  photoUi: {
    backdrop: '#ebe6de',
    button: 'rgba(255, 255, 255, 0.94)',
    buttonBorder: '#e2dbd0',
    icon: '#1c1917',
    caption: 'rgba(255, 253, 249, 0.94)',
    captionText: '#57534e',
    captionMuted: '#756e68',
    captionAccent: '#c2410c',
    captionWarn: '#b45309',
    toast: 'rgba(255, 255, 255, 0.96)',
    toastText: '#1c1917',
    pill: 'rgba(255, 255, 255, 0.88)',
    veil: 'rgba(235, 230, 222, 0.6)',
    coachTip: '#1c1917',
    coachTipFill: 'rgba(28, 25, 23, 0.12)',
    shadow: '0px 2px 8px rgba(28, 25, 23, 0.18)',
    bar: 'rgba(255, 253, 249, 0.94)',
    barButton: 'rgba(28, 25, 23, 0.08)',
  },
  tint: (name, alpha) => rgba(lightBases[name], thinnedForPaper(name, alpha)),
}

export const palettes = { dark, light }

/** Behind the labels of HSK levels, the same in both schemes. */
export const hskColors = {
  levels: ['#2563eb', '#7c3aed', '#dc2626', '#047857', '#b45309', '#be185d', '#0e7490'],
  none: '#525252',
}
