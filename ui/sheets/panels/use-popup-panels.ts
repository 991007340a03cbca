import { useState } from 'react'
import { makeMutable, type SharedValue } from 'react-native-reanimated'
import * as stacks from './stack'

/** A panel with how far it has come: 0 below the sheet, 1 in place. */
export type PanelData<Data> = { data: Data; progress: SharedValue<number> }

export type PopupPanelStack<Data> = {
  /** Opens a panel, or goes back to the open one that `match` finds. */
  push: (data: Data, match?: (data: Data) => boolean) => void
  /** Closes every panel from `depth` on; 0 shows the sheet's own content. */
  popTo: (depth: number) => void
  /** For the back button: false when there was no panel to close. */
  back: () => boolean
  /** The panels that stand still, the lowest first. */
  open: Data[]
  /** Those that come and go too. */
  shown: Data[]
  /** For `PopupPanels`. */
  stack: stacks.PanelStack<PanelData<Data>>
  change: (next: (stack: stacks.PanelStack<PanelData<Data>>) => stacks.PanelStack<PanelData<Data>>) => void
}

/** The panels of one sheet. With another `resetKey` it shows something else, and they are gone. */
export function usePopupPanels<Data>(resetKey: string): PopupPanelStack<Data> {
  const [stack, change] = useState<stacks.PanelStack<PanelData<Data>>>(stacks.emptyStack)
  const [shownKey, setShownKey] = useState(resetKey)
  if (resetKey !== shownKey) {
    setShownKey(resetKey)
    change(stacks.emptyStack)
  }
  const data = stack.panels.map(({ data: { data } }) => data)
  return {
    push(data, match) {
      const panel = { data, progress: makeMutable(0) }
      change((stack) => stacks.push(stack, panel, match && ((other) => match(other.data))))
    },
    popTo: (depth) => change((stack) => stacks.popTo(stack, depth)),
    back() {
      change((stack) => stacks.popTo(stack, stack.depth - 1))
      return stack.panels.length > 0
    },
    open: data.slice(0, stack.settled),
    shown: data,
    stack,
    change,
  }
}
