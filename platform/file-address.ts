/** An address under which pictures and players find a file of the app; undefined while that is made ready. */
export const useFileAddress = (uri: string): string | undefined => uri
