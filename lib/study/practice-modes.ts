/** What cards can ask of their word. The screens have a card, a preview and options for each. */
export const PRACTICE_MODES = {
  /** What it means. */
  vocabulary: {
    label: 'Vocabulary',
    icon: 'book-outline',
    /** How a finished round names it; the usual mode goes without saying. */
    inResults: null,
    /** The columns of `word_stats` that count its answers begin with this. */
    counter: 'fc',
    /** Answers move the word's next review. */
    movesReview: true,
    hasExample: true,
  },
  /** How its characters are written. */
  strokes: {
    label: 'Stroke Practice',
    icon: 'pencil-outline',
    inResults: 'Strokes',
    counter: 'stroke',
    movesReview: false,
    hasExample: false,
  },
} as const

export type PracticeMode = keyof typeof PRACTICE_MODES

export const practiceModes = Object.keys(PRACTICE_MODES) as [PracticeMode, ...PracticeMode[]]
