export interface Panel<Data> {
  key: number
  data: Data
  /** Of its content; 0 until it has been laid out. */
  height: number
}

/**
 * Panels that lie over a sheet's content, the lowest first. While one comes or goes nothing else can be opened or
 * closed, so that quick taps find the same stack as slow ones.
 */
export interface PanelStack<Data> {
  /** Those that are leaving stay until they have gone. */
  panels: Panel<Data>[]
  /** How many are open or about to be. */
  depth: number
  /** How many were open when the stack last stood still. */
  settled: number
  phase: 'still' | 'measuring' | 'moving'
  lastKey: number
}

export const emptyStack: PanelStack<never> = { panels: [], depth: 0, settled: 0, phase: 'still', lastKey: 0 }

/** Opens a panel, or goes back to the one that `match` finds. */
export function push<Data>(
  stack: PanelStack<Data>,
  data: Data,
  match?: (data: Data) => boolean,
): PanelStack<Data> {
  if (stack.phase !== 'still') return stack
  const found = match ? stack.panels.findIndex((panel) => match(panel.data)) : -1
  if (found >= 0) return popTo(stack, found + 1)
  const key = stack.lastKey + 1
  return {
    ...stack,
    panels: [...stack.panels, { key, data, height: 0 }],
    depth: stack.depth + 1,
    phase: 'measuring',
    lastKey: key,
  }
}

/** Closes every panel from `depth` on. */
export const popTo = <Data>(stack: PanelStack<Data>, depth: number): PanelStack<Data> =>
  stack.phase === 'still' && depth >= 0 && depth < stack.depth ? { ...stack, depth, phase: 'moving' } : stack

/** A new panel comes in as soon as its height is known. */
export function measure<Data>(stack: PanelStack<Data>, key: number, height: number): PanelStack<Data> {
  const panel = stack.panels.find((panel) => panel.key === key)
  if (!panel || Math.abs(panel.height - height) < 0.5) return stack
  return {
    ...stack,
    panels: stack.panels.map((other) => (other === panel ? { ...panel, height } : other)),
    phase: stack.phase === 'measuring' && panel === stack.panels.at(-1) ? 'moving' : stack.phase,
  }
}

export const settle = <Data>(stack: PanelStack<Data>): PanelStack<Data> => ({
  ...stack,
  panels: stack.panels.slice(0, stack.depth),
  settled: stack.depth,
  phase: 'still',
})

/** How many panels stand or are on their way to where they belong: one that is being measured waits. */
export const arrived = ({ phase, depth }: PanelStack<unknown>): number =>
  phase === 'measuring' ? depth - 1 : depth
