import { randomUUID } from 'expo-crypto'

/** A version-4 UUID. Throws where the machine has no generator for it. */
export const randomId = (): string => randomUUID()
