import { asWritten } from './item'

export const personFields = asWritten
