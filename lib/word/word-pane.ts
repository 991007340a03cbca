import { useMemo } from 'react'
import { dismissKeyboard } from '@/platform/on-screen-keyboard'
import { getSetting, setSetting } from '@/lib/database/connection'
import { devWarn } from '@/lib/dev-log'
import type { Word } from '@/lib/dictionary/entry'
import { lookupEntry } from '@/lib/dictionary/lookup'
import { createSignal, useStore } from '@/lib/store'
import { sideParam, type WordSide } from '@/lib/topics/side'

// On wide windows words open beside the list that they were chosen from. What was opened there forms one
// stack for the whole app, the latest last, and outlives a restart.

const SETTING = 'word_pane_stack'
const MAX_WORDS = 20
const SAVE_DELAY_MS = 500
const SIDE_MARK = '\u001F'

/** A word on the stack is an entry id, followed by the mark and its side where it has one. */
const paneEntry = (id: string, side?: WordSide) => (side ? id + SIDE_MARK + side : id)

export function readPaneEntry(key: string): { id: string; side?: WordSide } {
  const [id = '', side] = key.split(SIDE_MARK, 2)
  return { id, side: sideParam(side) }
}

let stack: readonly string[] = []
let saving: ReturnType<typeof setTimeout> | undefined
const changed = createSignal()

export const getWordPaneStack = (): readonly string[] => stack

export const subscribeWordPane = changed.subscribe

function change(next: readonly string[]): void {
  stack = next
  clearTimeout(saving)
  saving = setTimeout(save, SAVE_DELAY_MS)
  changed.send()
}

function save(): void {
  try {
    setSetting(SETTING, JSON.stringify(stack))
  } catch (error) {
    devWarn('word pane persist failed', error)
  }
}

/** Brings the stack of the last run back. For the start of the app, before anything is drawn. */
export function hydrateWordPane(): void {
  try {
    const stored = JSON.parse(getSetting(SETTING) ?? 'null')
    if (Array.isArray(stored)) stack = stored.filter((key) => typeof key === 'string').slice(-MAX_WORDS)
  } catch (error) {
    devWarn('word pane hydrate failed', error)
  }
}

export function openWordPane(id: string, side?: WordSide): void {
  dismissKeyboard()
  const top = stack.at(-1)
  if (top === undefined || readPaneEntry(top).id !== id)
    change([...stack, paneEntry(id, side)].slice(-MAX_WORDS))
  else if (side) setWordPaneSide(side)
}

export function setWordPaneSide(side: WordSide): void {
  const top = stack.at(-1)
  if (top === undefined) return
  const key = paneEntry(readPaneEntry(top).id, side)
  if (key !== top) change([...stack.slice(0, -1), key])
}

export function popWordPane(): void {
  if (stack.length > 0) change(stack.slice(0, -1))
}

export function clearWordPane(): void {
  if (stack.length > 0) change([])
}

/** For the back button: false when there was nothing to go back from. */
export function backWordPane(): boolean {
  const isOpen = stack.length > 0
  popWordPane()
  return isOpen
}

export type WordPane = {
  /** The word on top; null when there is none, or when the dictionary no longer has it. */
  entry: Word | null
  side: WordSide | undefined
  depth: number
  open: typeof openWordPane
  pop: typeof popWordPane
  clear: typeof clearWordPane
  onBackPress: typeof backWordPane
}

export function useWordPane(): WordPane {
  const keys = useStore({ get: getWordPaneStack, subscribe: subscribeWordPane })
  const { id, side } = readPaneEntry(keys.at(-1) ?? '')
  const entry = useMemo(() => (id ? lookupEntry(id) : null), [id])
  return {
    entry,
    side,
    depth: keys.length,
    open: openWordPane,
    pop: popWordPane,
    clear: clearWordPane,
    onBackPress: backWordPane,
  }
}
