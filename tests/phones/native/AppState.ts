/** The app is always in front. */
export const getConstants = () => ({ initialAppState: 'active' })
export const getCurrentAppState = (tell: (state: { app_state: string }) => void) =>
  tell({ app_state: 'active' })
export const addListener = () => {}
export const removeListeners = () => {}
