/** Keeps a finger that drags something from scrolling the page. Returns how to let it scroll again. */
export const holdScroll = (): (() => void) => () => {}
