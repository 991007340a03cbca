/** Takes every gesture's description and reports none: tests call what a gesture calls. */
export const install = () => true
export const createGestureHandler = () => {}
export const attachGestureHandler = () => {}
export const updateGestureHandler = () => {}
export const dropGestureHandler = () => {}
export const flushOperations = () => {}
