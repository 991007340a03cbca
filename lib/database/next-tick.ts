/** Lets the screen draw and answer before long work goes on. */
export const nextTick = () => new Promise<void>((resolve) => setTimeout(resolve, 0))
