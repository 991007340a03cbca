import { useEffectEvent, useLayoutEffect } from 'react'

/** The cards on screen that aren't on their way out, the topmost last. */
const cards: (() => void)[] = []

const pressTopmost = () => cards.at(-1)?.()

/** What back does on a card: it closes the topmost one that isn't leaving already, whichever of them is asked. */
export function useCardBack(back: () => void, isLeaving: boolean): () => void {
  const press = useEffectEvent(back)
  useLayoutEffect(() => {
    if (isLeaving) return
    const card = () => press()
    cards.push(card)
    return () => void cards.splice(cards.indexOf(card), 1)
  }, [isLeaving])
  return pressTopmost
}
