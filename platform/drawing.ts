/** Makes ready what draws on photos. Nothing that draws may be imported before. */
export async function loadDrawing(): Promise<void> {}
