/** How the lines of a translation are shown. */
export type Shown = {
  showPinyin: boolean
  showEnglish: boolean
  /** More is arriving: what is new fades in. */
  streaming: boolean
  /** The server can't read anything aloud now. */
  unreachable: boolean
}
