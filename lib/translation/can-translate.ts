/** There is no translator yet, so nothing offers to hand a text to it. */
export const canTranslate = (): boolean => false
