const size = { width: 390, height: 844, scale: 3, fontScale: 1 }

export const getConstants = () => ({ Dimensions: { window: size, screen: size } })
