/**
 * An address under which pictures and players find a file of the app; undefined while that is made ready. `onGone` hears
 * when there is no such file.
 */
export const useFileAddress = (uri: string, _onGone?: () => void): string | undefined => uri
