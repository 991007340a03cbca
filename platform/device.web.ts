export const readDevice = () => ({ platform: 'web', osVersion: '' })
