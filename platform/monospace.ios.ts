export const MONOSPACE: string = 'Menlo'
