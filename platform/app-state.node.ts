export const isAppActive = (): boolean => true
export const onAppActive =
  (_listener: () => void): (() => void) =>
  () => {}
