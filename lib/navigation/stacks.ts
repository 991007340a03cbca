/** The parts of a navigation state that the rules here read; a stack that isn't built yet has no key. */
export type StackState = { key?: string; index?: number; routes: StackRoute[]; type?: string }
export type StackRoute = { name: string; key?: string; params?: object; state?: StackState }

/** The nested state of the first route of that name, a route's own children before its next sibling. */
export function findStackIn(state: StackState | undefined, name: string): StackState | undefined {
  for (const route of state?.routes ?? []) {
    const found = route.name === name ? route.state : findStackIn(route.state, name)
    if (found) return found
  }
  return undefined
}

export function findTabState(state: StackState | undefined): StackState | undefined {
  if (state?.type === 'tab') return state
  for (const route of state?.routes ?? []) {
    const found = findTabState(route.state)
    if (found) return found
  }
  return undefined
}

export type TabPop = { pop: string } | { reset: StackState } | undefined

/** How to bring a tab back to its first screen: a live stack is popped, one that isn't built yet is cut. */
export function planTabPop(live: StackState | undefined, stored: StackState | undefined): TabPop {
  if (live) return live.key && (live.index ?? 0) > 0 ? { pop: live.key } : undefined
  const [first, ...above] = stored?.routes ?? []
  return first && above.length > 0 ? { reset: { index: 0, routes: [first] } } : undefined
}
