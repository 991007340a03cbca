/** There is no map yet that could be open. */
export const useMapOpen = (): boolean => false
