import { router } from 'expo-router'

const handlers: (() => boolean)[] = []

export function onBackButton(handler: () => boolean): () => void {
  handlers.push(handler)
  return () => void handlers.splice(handlers.lastIndexOf(handler), 1)
}

const waiting: (() => void)[] = []

/** For a handler that leaves a page: that has to wait until the browser stands where it did before the press. */
export const afterBackPress = (leave: () => void): void => void waiting.push(leave)

const leavePages = () => waiting.splice(0).forEach((leave) => leave())

const isDealtWith = () => [...handlers].reverse().some((handler) => handler())

/** Escape is the back button of a keyboard. Caught on its way down, since text fields let no key pass up. */
document.addEventListener(
  'keydown',
  (event) => {
    // while pinyin is being typed, Escape belongs to the input method
    if (event.key !== 'Escape' || event.isComposing || event.repeat) return
    const focused = document.activeElement
    if (isDealtWith()) {
      event.preventDefault()
      leavePages()
    } else if (focused instanceof HTMLInputElement || focused instanceof HTMLTextAreaElement) focused.blur()
    else if (router.canDismiss()) router.back()
  },
  true,
)

// The browser's own back button goes back in the history, whatever is open in the page. Once a handler has dealt with
// the press, the browser is kept from that. It allows it once after each click or key; otherwise we go forward again.

const { history, navigation } = window

let goesBack = false
/** The entry that the browser has left and is to return to. */
let left: { key: string; state: unknown } | undefined

navigation?.addEventListener('navigate', (event) => {
  const { navigationType, userInitiated, destination, cancelable } = event
  const { key, index } = navigation.currentEntry!
  goesBack = navigationType === 'traverse' && destination.index < index
  if (!goesBack || !userInitiated) return
  if (!isDealtWith()) {
    if (left) waiting.push(() => history.back())
  } else if (cancelable && !left) {
    event.preventDefault()
    leavePages()
  } else left ??= { key, state: history.state }
})

window.addEventListener(
  'popstate',
  (event) => {
    const leavesApp = !left && goesBack && history.state?.isFloor === true
    if (!left && !leavesApp) return
    event.stopImmediatePropagation()
    if (leavesApp) history.back()
    else if (navigation.currentEntry!.key === left?.key) arrive()
    else navigation.traverseTo(left!.key)
  },
  true,
)

/** What the router writes into the history until the browser has returned. To the router, it has never left. */
const writes: (() => void)[] = []

function arrive(): void {
  left = undefined
  writes.splice(0).forEach((write) => write())
  leavePages()
}

const { get: stateHere } = Object.getOwnPropertyDescriptor(History.prototype, 'state')!
Object.defineProperty(history, 'state', { get: () => (left ? left.state : stateHere!.call(history)) })

for (const name of ['pushState', 'replaceState'] as const) {
  const write = history[name].bind(history)
  history[name] = (state, ...place) => {
    if (!left) return write(state, ...place)
    left.state = state
    writes.push(() => write(state, ...place))
  }
}

const go = history.go.bind(history)
history.go = (delta) => (left ? void writes.push(() => go(delta)) : go(delta))

/** Behind the first page there is nothing of ours to go back to, so that page gets a second entry below it. */
function layFloor(): void {
  if (!navigation || left || navigation.entries()[navigation.currentEntry!.index - 1]?.sameDocument) return
  const { state } = history
  history.replaceState({ ...state, isFloor: true }, '')
  history.pushState(state, '')
}

// Not before the first press: browsers pass over what a page adds by itself
for (const type of ['click', 'keydown']) window.addEventListener(type, layFloor, true)
