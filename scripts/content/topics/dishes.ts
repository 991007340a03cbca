import { asWritten } from './item'

export const dishFields = asWritten
