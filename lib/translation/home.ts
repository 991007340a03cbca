import type { TranslateEntry } from '@/lib/translate-history'

/**
 * What the first screen of the translate tab holds. Narrow windows have the box and the list alone; on wide ones a
 * translation stands beside them, and the box shows its text until it is closed.
 */
export type Home = {
  box: string
  /** The user wrote what is in the box, so it isn't replaced without being asked. */
  isTyped: boolean
  shownId: string | null
  /** The entries opened over the translation, the latest last. */
  words: string[]
  /** What was in the box before something was shown. */
  savedBox: string
  /** Shown again if the translation that took its place is cancelled. */
  returnTo: string | null
  /** The shown translation was typed beside an empty place: cancelled, its text stays in the box. */
  keepsBox: boolean
}

export const EMPTY_HOME: Home = {
  box: '',
  isTyped: false,
  shownId: null,
  words: [],
  savedBox: '',
  returnTo: null,
  keepsBox: false,
}

export const showsSomething = ({ shownId, words }: Home): boolean => shownId !== null || words.length > 0

/** The text in the box when it is the app's. */
export const withBox = (home: Home, box: string): Home => ({ ...home, box, isTyped: false })

type Chosen = Pick<TranslateEntry, 'id' | 'input'>

/** A translation was chosen from the list. */
export const withChosen = (home: Home, { id, input }: Chosen): Home => ({
  ...withBox(home, input),
  savedBox: showsSomething(home) ? home.savedBox : home.box,
  shownId: id,
  words: [],
  returnTo: null,
  keepsBox: false,
})

/** A translation was asked for. */
export const withStarted = (home: Home, id: string): Home => ({
  ...home,
  ...(!showsSomething(home) && { savedBox: '', keepsBox: true }),
  isTyped: false,
  returnTo: home.shownId === id ? null : home.shownId,
  shownId: id,
  words: [],
})

/** A text from elsewhere is translated. What the user wrote in the box isn't part of it, and stays. */
export const withTextFromElsewhere = (home: Home, id: string): Home => ({
  ...withStarted(home, id),
  isTyped: home.isTyped,
  savedBox: showsSomething(home) && !home.isTyped ? home.savedBox : home.box,
  keepsBox: false,
})

/** A page gives its translation back, with what its box held, since there is room beside the list now. */
export const withPage = (home: Home, { id, input }: Chosen, pageBox = input): Home => ({
  ...withChosen({ ...home, shownId: null, words: [] }, { id, input }),
  box: pageBox,
  isTyped: pageBox !== input,
})

/** Nothing is shown any more, and the box has its own text again. */
export const closed = (home: Home, box = home.savedBox): Home => ({
  ...withBox(home, box),
  shownId: null,
  words: [],
  returnTo: null,
})

/** The shown translation was cancelled. `left` is what remains of it, `before` what had been shown before it. */
export function afterCancel(home: Home, left: TranslateEntry | null, before: Chosen | null): Home {
  const stayed = { ...home, returnTo: null }
  if (left?.result) return stayed
  // the box keeps the cancelled text, for another try
  if (before) return { ...stayed, shownId: before.id, isTyped: true }
  return left ? stayed : closed(home, home.keepsBox ? home.box : home.savedBox)
}
