import { asWritten } from './item'

export const placeFields = asWritten
