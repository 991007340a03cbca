export const hasMouse = (): boolean => window.matchMedia('(hover: hover)').matches
