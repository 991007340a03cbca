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

// The browser's own back button goes back in the history, whatever is open in the page. It can't be kept from that:
// when a handler has dealt with the press, we go forward again, unseen by the router.

const { history, navigation } = window
const isFloor = () => history.state?.isFloor === true

let goesBack = false
/** The entry to return to, and whether we are on the way. */
let left: string | undefined
let isReturning = false

navigation?.addEventListener('navigate', ({ navigationType, userInitiated, destination }) => {
  const here = navigation.currentEntry!
  goesBack = navigationType === 'traverse' && destination.index < here.index
  if (goesBack && userInitiated && isDealtWith()) left = here.key
})

window.addEventListener(
  'popstate',
  (event) => {
    if (!isReturning && !left && !(goesBack && isFloor())) return
    event.stopImmediatePropagation()
    isReturning = left !== undefined
    if (left) navigation.traverseTo(left)
    else if (goesBack) history.back()
    left = undefined
    if (!isReturning) leavePages()
  },
  true,
)

/** Behind the first page there is nothing of ours to go back to, so that page gets a second entry below it. */
function layFloor(): void {
  if (!navigation || navigation.entries()[navigation.currentEntry!.index - 1]?.sameDocument) return
  const { state } = history
  history.replaceState({ ...state, isFloor: true }, '')
  history.pushState(state, '')
}

// Not before the first press: browsers pass over what a page adds by itself
for (const type of ['click', 'keydown']) window.addEventListener(type, layFloor, true)
