import { asWritten } from './item'

export const ingredientFields = asWritten
